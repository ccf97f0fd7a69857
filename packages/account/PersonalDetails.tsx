/*
 * Draws the form for the phone number, the birthday and the address, all held by the parent in one
 * record. Every edit goes up through onChange as a function that gets the latest record and
 * returns the parts that change. The only state here is which of the two checked fields has the
 * focus, and this holds back its error message. The address fields get the whole record and the
 * same onChange, so their edits take the same path.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FieldCaption } from '~/kit/fields/FieldCaption';
import { KitInputMask } from '~/kit/fields/KitInputMask';
import type { TextAreaProps } from '~/kit/fields/TextArea';
import { KitInput, KitInputValidationMessage, KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { formatPhoneNumber } from '~/kit/utilities/formatPhoneNumber';
import { AddressFields } from '~/places/AddressFields';

import { isBirthday, isPhoneNumber, missingInAddress, type ProfileFields } from './profileFields';

interface PersonalDetailsProps {
  /**
   * Also holds the parts of the address, under the names that the address fields expect.
   */
  fields: ProfileFields;
  /**
   * Takes a function and not the new values, so that a change which depends on other fields can
   * start from the latest ones and not from those of an older render.
   */
  onChange(getChanges: (latest: ProfileFields) => Partial<ProfileFields>): void;
  /** Those that nobody has changed aren't checked. */
  changed: readonly (keyof ProfileFields)[];
  /** The number is here only if nobody can sign in with it. */
  hasPhoneField: boolean;
  /**
   * If false, no part of the address is marked as missing, even when all are empty.
   */
  needsAddress: boolean;
  isWide: boolean;
  /**
   * Is attached to nothing while hasPhoneField is false.
   */
  phoneRef: TextAreaProps['ref'];
  birthdayRef: TextAreaProps['ref'];
}

/** The phone number, birthday and address of the account. */
export function PersonalDetails({
  fields,
  onChange,
  changed,
  hasPhoneField,
  needsAddress,
  isWide,
  phoneRef,
  birthdayRef,
}: PersonalDetailsProps) {
  const { t } = useTranslation(['blocks', 'common']);
  const colors = useSchemeColors();
  /** While people type, a value is not wrong yet. */
  const [focused, setFocused] = useState<'phone' | 'birthday'>();
  // For changes that don't depend on the latest values. Typing "206" as the number calls onChange
  // with a function that returns just that phone, so the other fields stay out of it.
  const change = (changes: Partial<ProfileFields>) => onChange(() => changes);

  // Runs the check last, and only for a field that was changed and has lost the focus. A birthday
  // "02/30/1990" thus gets its message when people leave the field, and loses it while they
  // correct it.
  const isWrong = (name: 'phone' | 'birthday', check: (text: string) => boolean) =>
    focused !== name && changed.includes(name) && !check(fields[name]);
  const isPhoneWrong = isWrong('phone', isPhoneNumber);
  const isBirthdayWrong = isWrong('birthday', isBirthday);

  return (
    <View style={styles.form}>
      <KitText h2 role="heading" aria-level={2} color={colors.text}>
        {t('extraFields.personalDetails')}
      </KitText>
      <View style={[styles.form, isWide && styles.row]}>
        {hasPhoneField && (
          <View style={isWide && styles.half}>
            <KitInputValidationMessage
              message={isPhoneWrong ? t('extraFields.phoneError') : undefined}
              testID="PhoneErrorMessage">
              <KitInput
                inputRef={phoneRef}
                label={t('extraFields.profile.phone')}
                keyboardType="phone-pad"
                autoComplete="tel"
                value={fields.phone}
                isValid={!isPhoneWrong}
                onChangeText={phone => change({ phone })}
                onFocus={() => setFocused('phone')}
                onBlur={() => {
                  // Ends the grace for this field, so an invalid number is marked from the next
                  // render on.
                  setFocused(undefined);
                  // A number that nobody has touched keeps the format in which it was saved.
                  // Formatting it here would report an edit to the parent.
                  if (changed.includes('phone')) change({ phone: formatPhoneNumber(fields.phone) });
                }}
                testID="PhoneNumber"
              />
            </KitInputValidationMessage>
          </View>
        )}
        <View style={isWide && styles.half}>
          <KitInputValidationMessage
            message={isBirthdayWrong ? t('extraFields.validDate') : undefined}
            testID="BirthdayErrorMessage">
            <FieldCaption label={t('extraFields.profile.birthday')} />
            <KitInputMask
              inputRef={birthdayRef}
              aria-label={t('extraFields.profile.birthday')}
              placeholder={t('common:placeholderDate')}
              keyboardType="number-pad"
              value={fields.birthday}
              isValid={!isBirthdayWrong}
              onChangeText={birthday => change({ birthday })}
              onFocus={() => setFocused('birthday')}
              onBlur={() => setFocused(undefined)}
              testID="Birthday"
            />
          </KitInputValidationMessage>
        </View>
      </View>
      <KitText h2 role="heading" aria-level={2} color={colors.text}>
        {t('extraFields.profile.address')}
      </KitText>
      <AddressFields
        address={fields}
        onChange={onChange}
        missing={needsAddress ? missingInAddress(fields) : []}
        isWide={isWide}
      />
    </View>
  );
}

/**
 * The row style only adds the direction to the form style, whose gap then separates the two
 * halves. When isWide is false, React Native skips the false in the list of styles.
 */
const styles = StyleSheet.create({
  form: { gap: KitSpacing.l },
  row: { flexDirection: 'row' },
  half: { flex: 1 },
});
