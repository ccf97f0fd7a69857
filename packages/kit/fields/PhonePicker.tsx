import { Picker, type PickerProps } from '@react-native-picker/picker';
import { Platform } from 'react-native';

import { KitColors } from '../tokens';
import { type Choice, divider, type SelectItem, toEntries } from './selectItems';

interface PhonePickerProps
  extends Choice, Omit<PickerProps<string>, 'onValueChange' | 'selectedValue'> {
  onValueChange?(item: SelectItem): void;
}

/** The native picker. Its values are indexes as text, because iOS takes only text. */
export function PhonePicker({
  items,
  value,
  placeholder,
  dividerIndex,
  onValueChange,
  ...props
}: PhonePickerProps) {
  const { entries, chosenIndex } = toEntries({ items, value, placeholder, dividerIndex });
  return (
    <Picker
      {...props}
      selectedValue={String(chosenIndex)}
      onValueChange={(_, index) => {
        const entry = entries[index];
        if (entry !== divider && index !== chosenIndex) onValueChange?.(entry);
      }}>
      {entries.map((entry, index) => (
        <Picker.Item
          key={index}
          value={String(index)}
          label={entry === divider ? '―――――' : entry.label}
          enabled={entry !== divider}
          // in dark mode, iOS would show white text on the light picker
          color={Platform.OS === 'ios' ? KitColors.N900 : undefined}
        />
      ))}
    </Picker>
  );
}
