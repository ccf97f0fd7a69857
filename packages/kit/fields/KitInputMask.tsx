/*
 * Puts a masked text area in a grey box and gives it `formatDate` as its mask, so that entries
 * take the form of a date. The phone number field draws its box with the same `styles`. The border
 * is 2 wide in every state and changes just its colour, so the text stays in place when the focus
 * comes or goes.
 */
import { useTranslation } from 'react-i18next';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { KitColors, KitRadius } from '../tokens';
import { formatDate } from './date';
import { focusRing } from './focusRing';
import { MaskedTextArea } from './MaskedTextArea';
import type { TextAreaProps } from './TextArea';
import { useFocusMark } from './useFocusMark';

interface KitInputMaskProps extends Pick<
  TextAreaProps,
  | 'value'
  | 'onFocus'
  | 'onBlur'
  | 'placeholder'
  | 'keyboardType'
  | 'autoComplete'
  | 'isValid'
  | 'testID'
  | 'aria-label'
> {
  onChangeText?(text: string): void;
  inputRef?: TextAreaProps['ref'];
  /**
   * Applied to the box after its own style, and not to the text.
   */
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

/** Input for a date of birth, as month, day and year. */
export function KitInputMask({
  isValid = true,
  onChangeText,
  inputRef,
  style,
  ...props
}: KitInputMaskProps) {
  // The translated label is a default: an `aria-label` from the caller is spread after it and
  // wins.
  const { t } = useTranslation('profile');
  const { isFocused, focusHandlers } = useFocusMark(props);
  return (
    <View style={[styles(isFocused, isValid), style]}>
      <MaskedTextArea
        aria-label={t('textBirthdate')}
        {...props}
        {...focusHandlers}
        ref={inputRef}
        isValid={isValid}
        format={formatDate}
        onChangeText={onChangeText}
      />
    </View>
  );
}
