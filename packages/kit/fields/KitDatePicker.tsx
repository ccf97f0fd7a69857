import { toNumericDay } from '../dates';
import { DateTimeField } from './DateTimeField';
import type { KitDatePickerProps } from './KitDatePickerProps';

/** A date field. A press opens the platform's calendar. */
export const KitDatePicker = (props: KitDatePickerProps) => (
  <DateTimeField
    {...props}
    mode="date"
    placeholder="MM/DD/YYYY"
    text={props.date ? toNumericDay(props.date) : ''}
  />
);
