import { dateFormats, dateFormatter } from '../dates';
import { DateTimeField } from './DateTimeField';
import type { KitDatePickerProps } from './KitDatePickerProps';

interface KitTimePickerProps extends Pick<
  KitDatePickerProps,
  | 'label'
  | 'aria-label'
  | 'onShowPicker'
  | 'errorLabel'
  | 'validationStyle'
  | 'style'
  | 'testID'
  | 'ref'
> {
  /** Hours and minutes, such as "930" or "1930". */
  initialTime?: string;
  onTimeChange(time: Date): void;
  placeholder?: string;
  /** How the field shows the time on phones. Default: as in "7:30 PM". */
  dateFormat?: string;
}

function toDate(time: string) {
  const digits = time.padStart(4, '0');
  return new Date(2000, 0, 1, Number(digits.slice(0, 2)), Number(digits.slice(2)));
}

/** A time field. A press opens the platform's picker. */
export function KitTimePicker({
  initialTime,
  onTimeChange,
  placeholder = '',
  dateFormat = dateFormats.meetingTime,
  ...field
}: KitTimePickerProps) {
  const date = initialTime ? toDate(initialTime) : undefined;
  return (
    <DateTimeField
      {...field}
      mode="time"
      isValid={!field.errorLabel}
      placeholder={placeholder}
      date={date}
      text={date ? dateFormatter(date, dateFormat) : ''}
      onChange={(_, time) => time && onTimeChange(time)}
    />
  );
}
