import { type StyleProp, type TextStyle, View } from 'react-native';

import { FieldCaption, nameOf } from './FieldCaption';
import { SelectField, type SelectFieldProps } from './SelectField';

interface KitSelectProps extends Omit<SelectFieldProps, 'name'> {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
}

/** A field that shows the selected item. A press opens the platform's own picker. */
export const KitSelect = ({ label, labelStyle, ...props }: KitSelectProps) => (
  <View>
    <FieldCaption label={label} labelStyle={labelStyle} />
    <SelectField {...props} name={nameOf(label)} />
  </View>
);
