import type { Ref } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface KitDatePickerProps {
  /** Only the day counts, in the device's time zone. */
  date?: Date | null;
  /** Gets the event of the platform's picker, and the selected date. */
  onChange?(event: unknown, date?: Date): void;
  /** Called when the picker opens without a `date`, to set a first date. Only on iOS. */
  onShowPicker?(): void;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  /** Label for screen readers, for a field without a caption. */
  'aria-label'?: string;
  minimumDate?: Date;
  maximumDate?: Date;
  isValid?: boolean;
  /** Shown in a bubble below the field. */
  errorLabel?: string | null;
  validationStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<KitDatePickerHandle>;
}

export interface KitDatePickerHandle {
  closePicker(): void;
}
