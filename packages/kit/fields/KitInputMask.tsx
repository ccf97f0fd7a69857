import { useTranslation } from 'react-i18next';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Masks } from 'react-native-mask-input';

import { KitColors, KitRadius } from '../tokens';
import { addedText } from './addedText';
import { focusRing } from './focusRing';
import { MaskedTextArea } from './MaskedTextArea';
import type { TextAreaProps } from './TextArea';
import { useFocusMark } from './useFocusMark';

interface KitInputMaskProps extends Pick<
  TextAreaProps,
  'value' | 'onBlur' | 'placeholder' | 'keyboardType' | 'isValid' | 'testID' | 'aria-label'
> {
  onChangeText?(text: string): void;
  style?: StyleProp<ViewStyle>;
}

/** Style of the box around a masked field. */
export const styles = (isFocused: boolean, isValid: boolean): ViewStyle => ({
  height: 44,
  justifyContent: 'center',
  paddingLeft: 14,
  borderRadius: KitRadius.m,
  borderWidth: 2,
  borderColor: isValid ? (isFocused ? KitColors.N900 : 'transparent') : 'red',
  backgroundColor: KitColors.N50,
  ...(isFocused && focusRing(isValid)),
});

/** Adds leading zeros that people leave out but the mask needs: "3/5/1990" becomes "03/05/1990". */
function withZeros(text: string, before: string) {
  if (!addedText(before, text)) return text; // or a deleted zero would come back
  return text
    .replace(/(^|\/)(\d)(?=\/)/g, '$10$2')
    .replace(/^[2-9]/, '0$&')
    .replace(/^(\d\d\/?)([4-9])/, '$10$2');
}

/** Input for a date of birth, as month, day and year. */
export function KitInputMask({ isValid = true, onChangeText, style, ...props }: KitInputMaskProps) {
  const { t } = useTranslation('profile');
  const { isFocused, focusHandlers } = useFocusMark(props);
  return (
    <View style={[styles(isFocused, isValid), style]}>
      <MaskedTextArea
        aria-label={t('textBirthdate')}
        {...props}
        {...focusHandlers}
        isValid={isValid}
        mask={Masks.DATE_MMDDYYYY}
        prepare={withZeros}
        onChangeText={masked => onChangeText?.(masked)}
      />
    </View>
  );
}
