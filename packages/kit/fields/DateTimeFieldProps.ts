import type { KitDatePickerProps } from './KitDatePickerProps';

/** What date fields and time fields have in common. */
export interface DateTimeFieldProps extends KitDatePickerProps {
  mode: 'date' | 'time';
  placeholder: string;
  /** What the field shows. Browsers format the date themselves. */
  text: string;
}
