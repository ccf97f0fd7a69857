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
  /** Shown before the arrow. */
  rightElement?: ReactNode;
  onOpen?(): void;
  /** Overrides styles in `KitSelectStyles`, by the same names. */
  style?: { viewContainer?: StyleProp<ViewStyle> };
  testID?: string;
  /** Replaces `testID` in browsers. */
  'data-testId'?: string;
  /** Label for screen readers. */
  name?: string;
}

/** On Android, only a touch on the picker opens it. So an invisible picker covers the field. */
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
          placeholderTextColor={placeholderTextColor}
          isValid={isValid}
          large={large}
          rightElement={rightElement}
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
