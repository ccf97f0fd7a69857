/*
 * Combines a country button, a masked number field and a list of countries. The caller owns both
 * the number and the country, and gets changes through `onChangeText` and `onCountryChange`. Typed
 * text is first formatted for the selected country and then goes to `read`, which switches the
 * country if the text belongs to another one. A choice in the list also reformats the number, so
 * that number and country keep matching.
 */
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitText } from '../text/KitText';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { CountryCodeSelectorModal } from './CountryCodeSelectorModal';
import { FieldCaption, nameOf } from './FieldCaption';
import { styles as boxStyle } from './KitInputMask';
import { MaskedTextArea } from './MaskedTextArea';
import { findCountryOf, formatNationalNumber } from './nationalNumber';
import type { PhoneCountry } from './PhoneCountry';
import type { TextAreaProps } from './TextArea';
import { digitsOf } from './textChanges';
import { useFocusMark } from './useFocusMark';

interface KitInternationalPhoneNumberInputProps extends Pick<
  TextAreaProps,
  | 'value'
  | 'placeholder'
  | 'placeholderTextColor'
  | 'autoFocus'
  | 'returnKeyType'
  | 'blurOnSubmit'
  | 'onSubmitEditing'
  | 'onBlur'
  | 'testID'
> {
  /** Called with the number in the country's format, and with its digits alone. */
  onChangeText?(masked: string, digits: string): void;
  /**
   * Without one, the button shows a dash and the field falls back to the `placeholder` prop.
   */
  selectedCountry?: PhoneCountry;
  /**
   * Called for a choice in the list, and when the entered text belongs to another country. If the
   * number has to be reformatted, `onChangeText` follows.
   */
  onCountryChange?(country: PhoneCountry): void;
  countries: PhoneCountry[];
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  subtext?: string;
  style?: StyleProp<ViewStyle>;
  /** Style of the box around the number. */
  inputStyle?: StyleProp<ViewStyle>;
}

/** Input for a phone number: a button to choose its country, and a field for the number. */
export function KitInternationalPhoneNumberInput({
  onChangeText,
  selectedCountry,
  onCountryChange,
  countries,
  label,
  labelStyle,
  subtext,
  style,
  inputStyle,
  placeholder,
  autoFocus,
  testID,
  ...props
}: KitInternationalPhoneNumberInputProps) {
  const { t } = useTranslation('profile');
  const { isFocused, focusHandlers } = useFocusMark(props);
  const [isChoosing, setChoosing] = useState(false);
  // `autoFocus` goes to this hook and not to the text area, because on Android the focus has to
  // wait.
  const field = useFocusWhen(autoFocus);
  // For "555-0123" the caller gets that text and "5550123".
  const change = (text: string) => onChangeText?.(text, digitsOf(text));

  /** Selects the country whose calling code was entered. */
  function read(text: string) {
    const country = findCountryOf(text, countries, selectedCountry);
    // The comparison is by identity, so a copy of the selected country with the same content
    // counts as another country.
    if (!country || country === selectedCountry) return change(text);
    onCountryChange?.(country);
    // The text area formatted this text for the country selected before, so it is formatted again
    // for the new one. The new country can't be read from the props yet, as they change with the
    // caller's next render.
    change(formatNationalNumber(text, '', country));
  }

  // The test ID belongs to the whole component, not to the text field. The box is always drawn as
  // valid, since there is no prop for an error here.
  return (
    <View style={style} testID={testID}>
      <FieldCaption label={label} labelStyle={labelStyle} onPress={() => field.current?.focus()} />
      <View style={styles.row}>
        <CountryButton country={selectedCountry} onPress={() => setChoosing(true)} />
        <View style={[boxStyle(isFocused, true), styles.number, inputStyle]}>
          <MaskedTextArea
            {...props}
            {...focusHandlers}
            ref={field}
            aria-label={nameOf(label) ?? t('textPhoneNumber')}
            autoComplete="tel"
            keyboardType={Platform.OS === 'web' ? 'number-pad' : 'phone-pad'}
            placeholder={selectedCountry?.format ?? placeholder}
            format={(text, before) => formatNationalNumber(text, before, selectedCountry)}
            onChangeText={read}
          />
        </View>
      </View>
      {subtext ? (
        <KitText gray fontSize={14} marginTop={KitSpacing.m}>
          {subtext}
        </KitText>
      ) : null}
      <CountryCodeSelectorModal
        isVisible={isChoosing}
        onClose={() => setChoosing(false)}
        countries={countries}
        selectedCountry={selectedCountry}
        onCountrySelect={country => {
          // The country is reported before the number, in the same order as for typed text.
          onCountryChange?.(country);
          setChoosing(false);
          // removes the new country's prefix if the number begins with it
          if (props.value) change(formatNationalNumber(props.value, '', country));
        }}
      />
    </View>
  );
}

function CountryButton({ country, onPress }: { country?: PhoneCountry; onPress(): void }) {
  const { t } = useTranslation('auth');
  // Screen readers get this text as part of the button's label, so that they announce the current
  // choice along with the button's purpose. Without a country it is a dash, as on the screen.
  const shown = country ? `${country.flag} ${country.callingCode}` : '-';
  return (
    <KitTouchable
      testID="CountrySelector"
      aria-label={`${t('selectYourCountryCode')}, ${shown}`}
      borderRadius={KitRadius.m}
      style={styles.country}
      onPress={onPress}>
      <View style={styles.countryContent}>
        <View style={styles.code}>
          {country ? <KitText fontSize={20}>{country.flag}</KitText> : null}
          <KitText black fontSize={16} style={!country && styles.none}>
            {country?.callingCode ?? '-'}
          </KitText>
        </View>
        <KitIcon name="arrow-down" size={20} color={KitColors.N1000} />
      </View>
    </KitTouchable>
  );
}

/**
 * Focuses a field whenever `isWanted` becomes true. On Android it waits for the screen's
 * transition, during which no keyboard opens.
 */
function useFocusWhen(isWanted = false) {
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  useEffect(() => {
    // When `isWanted` becomes false, the field keeps the focus it has.
    if (!isWanted) return;
    if (Platform.OS !== 'android') return field.current?.focus();
    const timer = setTimeout(() => field.current?.focus(), 150);
    // Cancels the wait if the component unmounts or `isWanted` changes within the 150
    // milliseconds, so that no late focus opens the keyboard.
    return () => clearTimeout(timer);
  }, [isWanted]);
  return field;
}

/**
 * The country button repeats the height, left padding, radius and background of `boxStyle`, so
 * that button and number field look alike side by side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.m },
  country: {
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.N50,
  },
  countryContent: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.l },
  code: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.xs },
  none: { paddingLeft: KitSpacing.l },
  number: { flex: 1 },
});
