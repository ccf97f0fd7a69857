/*
 * Reduces phone numbers in any notation to the ten digits of an American one and shows them
 * through a mask. A leading 1 goes only if exactly ten digits follow it: "+1 303 555 0142" becomes
 * "3035550142", while "+65 9123 4567" becomes "+6591234567", whose eleven characters fail the
 * length check. The field normalizes its value on each render, so callers may pass a formatted
 * number.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';

import { FieldCaption, nameOf } from '~/kit/fields/FieldCaption';
import { styles as boxStyles } from '~/kit/fields/KitInputMask';
import { MaskedTextArea } from '~/kit/fields/MaskedTextArea';
import { formatNationalNumber } from '~/kit/fields/nationalNumber';
import type { PhoneCountry } from '~/kit/fields/PhoneCountry';
import type { TextAreaProps } from '~/kit/fields/TextArea';
import { useFocusMark } from '~/kit/fields/useFocusMark';

/**
 * `length` leaves out the calling code and has to match the number of X in `format`, since a
 * number counts as complete at this length.
 */
const country: PhoneCountry = {
  regionCode: 'US',
  name: 'United States',
  callingCode: '+1',
  flag: '🇺🇸',
  format: '(XXX) XXX-XXXX',
  length: 10,
};

/** The digits of a phone number, without the country code. Another country's number keeps its "+". */
export const normalizePhoneNumber = (text: string) =>
  text.replace(/[^\d+]/g, '').replace(/^\+?1(?=\d{10}$)/, '');

/** Whether a phone number is complete. */
export const validatePhoneNumberLength = (text: string) =>
  normalizePhoneNumber(text).length === country.length;

interface KitInputPhoneNumberProps extends Pick<
  TextAreaProps,
  'value' | 'onBlur' | 'isValid' | 'placeholder' | 'placeholderTextColor' | 'autoFocus'
> {
  onChangeText(text: string): void;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** Of the box around the number. */
  inputStyle?: StyleProp<ViewStyle>;
}

/** A field for a phone number, which it writes as "(303) 555-0142". */
export function KitInputPhoneNumber({
  value = '',
  isValid = true,
  label,
  labelStyle,
  style,
  inputStyle,
  ...props
}: KitInputPhoneNumberProps) {
  // The handlers are spread after the props below and win over those of the same name, so the hook
  // gets the caller's props too.
  const { isFocused, focusHandlers } = useFocusMark(props);
  return (
    <View style={style}>
      <FieldCaption label={label} labelStyle={labelStyle} />
      <View style={[boxStyles(isFocused, isValid), inputStyle]}>
        <MaskedTextArea
          aria-label={nameOf(label)}
          autoComplete="off"
          keyboardType="number-pad"
          {...props}
          {...focusHandlers}
          isValid={isValid}
          value={normalizePhoneNumber(value)}
          format={(text, before) => formatNationalNumber(text, before, country)}
        />
      </View>
    </View>
  );
}
