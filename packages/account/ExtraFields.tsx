/*
 * Draws the editable personal details below the row that shows how complete the profile is. The
 * values live in the parent: each input gets its value and a setter, and the state here is just
 * which checked field has the focus. From that, and from the lists of changed and refused fields,
 * it works out whether to show an error. The address arrives as separate values and setters, which
 * a hook turns into the single record and the single change function that the address fields take.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { FieldCaption } from '~/kit/fields/FieldCaption';
import { KitInputMask } from '~/kit/fields/KitInputMask';
import type { TextAreaProps } from '~/kit/fields/TextArea';
import { KitInput, KitInputValidationMessage, KitText, SpacedStack } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { formatPhoneNumber } from '~/kit/utilities/formatPhoneNumber';
import { AddressFields } from '~/places/AddressFields';
import type { PostalAddress } from '~/places/PostalAddress';

import { CompletionRow } from './CompletionRow';
import {
  checkBirthdayValidation,
  checkPhoneValidation,
  missingInAddress,
} from './extraFieldsUtilities';

/**
 * The fields that have a check of their own and an error message. The address is marked through
 * its missing parts instead.
 */
type CheckedField = 'phone' | 'birthday';

/**
 * A value and a setter for each part of the address. They stay separate up to useAddress, which
 * joins them.
 */
interface AddressProps {
  /** A country code, such as "US". */
  countryValue: string;
  setCountryValue(code: string): void;
  /** The code of a state or province. */
  stateValue: string;
  setStateValue(code: string): void;
  addressLine1Value: string;
  setAddressLine1Value(text: string): void;
  addressLine2Value: string;
  setAddressLine2Value(text: string): void;
  cityValue: string;
  setCityValue(text: string): void;
  postalCodeValue: string;
  setPostalCodeValue(text: string): void;
}

interface ExtraFieldsProps extends AddressProps {
  phoneNumberValue: string;
  setPhoneNumberValue(text: string): void;
  /** As in "12/31/1990". */
  dateOfBirthValue: string;
  setDateOfBirthValue(text: string): void;
  /** How much of the saved profile is filled in, from 0 to 100. */
  progressActivityNumber: number;
  /**
   * Passed on to the completion row, whose callout mentions it.
   */
  appTitle?: string;
  /** People can sign in with their number. Then it is not one of these fields. */
  hasPhoneAuthProviderEnabled: boolean;
  /** The address is required, and something is missing. */
  missingAddressFields?: boolean;
  /**
   * Puts the phone number and the birthday side by side, and also gives the address its wide
   * layout.
   */
  layout2Column?: boolean;
  /** What nobody has changed isn't checked. Default: everything is. */
  changed?: readonly string[];
  /** The fields that have stopped a save. They are marked even while they have the focus. */
  refused?: readonly string[];
  /**
   * Is attached to nothing while the phone field is left out, so the parent must expect it to be
   * empty.
   */
  phoneRef?: TextAreaProps['ref'];
  birthdayRef?: TextAreaProps['ref'];
}

/** The phone number, birthday and address of the account, and how complete they are. */
export function ExtraFields({
  phoneNumberValue,
  setPhoneNumberValue,
  dateOfBirthValue,
  setDateOfBirthValue,
  progressActivityNumber,
  appTitle,
  hasPhoneAuthProviderEnabled,
  missingAddressFields = false,
  layout2Column = false,
  changed = ['phone', 'birthday'],
  refused = [],
  phoneRef,
  birthdayRef,
  ...addressProps
}: ExtraFieldsProps) {
  // Keys without a prefix are looked up in 'blocks', the first name in the list. Others need their
  // prefix, as in 'common:placeholderDate'.
  const { t } = useTranslation(['blocks', 'common']);
  const colors = useSchemeColors();
  /** While people type, a value is not wrong yet. */
  const [focused, setFocused] = useState<CheckedField>();

  // A refused field is marked whatever its text, until the parent takes it off that list.
  // Otherwise three things must hold: it has no focus, it was changed, and its text is invalid.
  // For example, a changed number "55501423" gets no message while people type it, and gets one
  // when they leave the field.
  const isWrong = (name: CheckedField, isValid: boolean) =>
    refused.includes(name) || (focused !== name && changed.includes(name) && !isValid);
  const isPhoneWrong = isWrong('phone', checkPhoneValidation(phoneNumberValue));
  const isBirthdayWrong = isWrong('birthday', checkBirthdayValidation(dateOfBirthValue));
  // What the parameter list doesn't name is just the address values and their setters.
  const { address, changeAddress } = useAddress(addressProps);

  return (
    <>
      <CompletionRow percent={progressActivityNumber} appTitle={appTitle} />
      <SpacedStack spacing={KitSpacing.l}>
        <KitText h2 role="heading" aria-level={2} color={colors.text}>
          {t('extraFields.personalDetails')}
        </KitText>
        <View style={layout2Column ? styles.row : styles.column}>
          {!hasPhoneAuthProviderEnabled && (
            <View style={[styles.overNeighbours, layout2Column && styles.half]}>
              <KitInputValidationMessage
                message={isPhoneWrong ? t('extraFields.phoneError') : undefined}
                testID="PhoneErrorMessage">
                <KitInput
                  inputRef={phoneRef}
                  label={t('extraFields.profile.phone')}
                  keyboardType="phone-pad"
                  autoComplete="tel"
                  value={phoneNumberValue}
                  isValid={!isPhoneWrong}
                  onChangeText={setPhoneNumberValue}
                  onFocus={() => setFocused('phone')}
                  onBlur={() => {
                    // From now on the check may show an error for this field.
                    setFocused(undefined);
                    // Formats only a number that was changed. Otherwise merely passing through the
                    // field could rewrite the saved number and make it look edited.
                    if (changed.includes('phone'))
                      setPhoneNumberValue(formatPhoneNumber(phoneNumberValue));
                  }}
                  testID="PhoneNumber"
                />
              </KitInputValidationMessage>
            </View>
          )}
          <View style={layout2Column && styles.half}>
            <KitInputValidationMessage
              message={isBirthdayWrong ? t('extraFields.validDate') : undefined}
              testID="BirthdayErrorMessage">
              <FieldCaption label={t('extraFields.profile.birthday')} />
              <KitInputMask
                inputRef={birthdayRef}
                aria-label={t('extraFields.profile.birthday')}
                placeholder={t('common:placeholderDate')}
                keyboardType="number-pad"
                value={dateOfBirthValue}
                isValid={!isBirthdayWrong}
                onChangeText={setDateOfBirthValue}
                onFocus={() => setFocused('birthday')}
                onBlur={() => setFocused(undefined)}
                testID="Birthday"
              />
            </KitInputValidationMessage>
          </View>
        </View>
        <KitText h2 role="heading" aria-level={2} color={colors.text} testID="Label Address">
          {t('extraFields.profile.address')}
        </KitText>
        <AddressFields
          address={address}
          onChange={changeAddress}
          missing={missingAddressFields ? missingInAddress(address) : []}
          isWide={layout2Column}
        />
      </SpacedStack>
    </>
  );
}

/** The address as one record, whose changes go to the setters. */
function useAddress(props: AddressProps) {
  // Translates the names of the props into those of the record, so addressLine2Value becomes
  // street2.
  const address: PostalAddress = {
    street: props.addressLine1Value,
    street2: props.addressLine2Value,
    city: props.cityValue,
    state: props.stateValue,
    postal_code: props.postalCodeValue,
    country: props.countryValue,
  };
  // The keys must be those of the address record above. The type allows any string, so the
  // compiler doesn't notice a part that has no setter, and changing that part would throw.
  const setters: Record<string, (text: string) => void> = {
    street: props.setAddressLine1Value,
    street2: props.setAddressLine2Value,
    city: props.setCityValue,
    state: props.setStateValue,
    postal_code: props.setPostalCodeValue,
    country: props.setCountryValue,
  };
  // Shared by all renders, so a changeAddress that was kept from an earlier render still passes on
  // the newest address instead of the one it was created with.
  const latest = useRef(address);
  // Has no dependency list and so runs after each render. Without the void it would return the
  // address, which React would take for a cleanup function.
  useEffect(() => void (latest.current = address));

  // Calls a setter for each part that is in the result and leaves the others alone. If getChanges
  // returns the city "Reno" and the state "NV", setCityValue and setStateValue are called, and the
  // street stays as it is.
  function changeAddress(getChanges: (latest: PostalAddress) => Partial<PostalAddress>) {
    for (const [name, text] of Object.entries(getChanges(latest.current))) setters[name](text);
  }
  return { address, changeAddress };
}

/**
 * Two halves share a row equally, and a birthday without a phone number beside it fills the row.
 * The zIndex puts the phone field above the siblings that come after it.
 */
const styles = StyleSheet.create({
  column: { gap: KitSpacing.l },
  row: { flexDirection: 'row', gap: KitSpacing.l },
  half: { flex: 1 },
  overNeighbours: { zIndex: 1 },
});
