import { type StyleProp, type TextStyle, View } from 'react-native';

import { FieldCaption, nameOf } from './FieldCaption';
import { SelectField, type SelectFieldProps } from './SelectField';

interface KitSelectProps extends Omit<SelectFieldProps, 'name'> {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
}

/** A closed field that shows the chosen item and opens the platform's own list. */
export const KitSelect = ({ label, labelStyle, ...props }: KitSelectProps) => (
  <View>
    <FieldCaption label={label} labelStyle={labelStyle} />
    <SelectField {...props} name={nameOf(label)} />
  </View>
);
