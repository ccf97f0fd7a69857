import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { KitSelectStyles } from './KitSelectStyles';
import { KitSelectTrigger } from './KitSelectTrigger';
import { PhonePicker } from './PhonePicker';
import { type Choice, findChosen, type SelectItem } from './selectItems';

export interface SelectFieldProps extends Choice {
  onValueChange?(item: SelectItem): void;
  placeholderTextColor?: string;
  isValid?: boolean;
  large?: boolean;
  /** Stands before the arrow. */
  rightElement?: ReactNode;
  onOpen?(): void;
  /** Styles by the names of `KitSelectStyles`. */
  style?: { viewContainer?: StyleProp<ViewStyle> };
  testID?: string;
  /** Takes the place of `testID` in browsers. */
  'data-testId'?: string;
  /** What a screen reader calls the field. */
  name?: string;
}

/** Android opens its picker where it is touched: the picker lies unseen over the field. */
export function SelectField({
  placeholderTextColor,
  isValid,
  large,
  rightElement,
  onOpen,
  style,
  name,
  ...picker
}: SelectFieldProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <View importantForAccessibility="no-hide-descendants">
        <KitSelectTrigger
          {...{ placeholderTextColor, isValid, large, rightElement }}
          value={findChosen(picker)?.label}
          placeholder={picker.placeholder}
          active={isOpen}
          style={style?.viewContainer}
        />
      </View>
      <PhonePicker
        {...picker}
        accessibilityLabel={name}
        prompt={name}
        onFocus={() => {
          onOpen?.();
          setOpen(true);
        }}
        onBlur={() => setOpen(false)}
        style={KitSelectStyles.headlessAndroidPicker}
      />
    </View>
  );
}
