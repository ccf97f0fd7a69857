/*
 * Collects a phone number and its country, and hands them to onSubmit once the number has the
 * length that the country requires. The button and the keyboard's go key share one submit path,
 * which runs through useOneAtATime. The text that onSubmit resolves to is kept as the problem and
 * shown until the next edit, change of country or submit.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitInternationalPhoneNumberInput } from '~/kit/KitComponents';
import type { PhoneCountry } from '~/kit/fields/PhoneCountry';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { PhoneRecipient } from '../codes/OneTimeCode';
import { stripNonWordCharacters } from '../phone/stripNonWordCharacters';
import { useSupportedCountries } from '../phone/useSupportedCountries';
import { useOneAtATime } from '../useOneAtATime';
import { ErrorNotice } from './ErrorNotice';

interface PhoneFormProps {
  /** Lists the countries whose phones can get a code. */
  supportedCountriesUrl?: string;
  /** Without one the first of these countries. */
  initialCountry?: PhoneCountry;
  /** Answers with what is wrong with the number, if it can't be taken. */
  onSubmit(phone: PhoneRecipient): Promise<string | undefined>;
}

/** Asks for a phone number to which a code can be sent. */
export function PhoneForm({ supportedCountriesUrl, initialCountry, onSubmit }: PhoneFormProps) {
  const { t } = useTranslation(['auth', 'common', 'profile']);
  const { running, run } = useOneAtATime<'submit'>();
  const { supportedCountries, firstSupportedCountry, isLoadingCountries } =
    useSupportedCountries(supportedCountriesUrl);
  // The prop is read only at the first render; later changes to it have no effect.
  const [chosen, setChosen] = useState(initialCountry);
  const [phoneNumber, setPhoneNumber] = useState('');
  const [problem, setProblem] = useState<string>();

  // Without an initial country, chosen stays undefined until the user picks one, so the default
  // can still follow the countries as they load.
  const country = chosen ?? firstSupportedCountry;
  // Without a country the right side is undefined, which no length equals, so the form can't be
  // sent. With a country length of 10, 9 characters left after stripping are too few and 11 too
  // many.
  const isComplete = stripNonWordCharacters(phoneNumber).length === country?.length;
  const canContinue = isComplete && !running && !isLoadingCountries;

  async function send() {
    setProblem(undefined);
    const { callingCode = '', regionCode = '' } = country ?? {};
    setProblem(await onSubmit({ phoneNumber, callingCode, regionCode }));
  }

  const submit = () => {
    // The go key doesn't heed the button's disabled state, so the check is needed here as well.
    if (canContinue) void run('submit', send);
  };

  return (
    <View style={styles.form}>
      <KitInternationalPhoneNumberInput
        label={t('profile:textMobilePhoneNumber')}
        subtext={t('auth:wellTextYouToConfirmYourNumber')}
        countries={supportedCountries}
        selectedCountry={country}
        onCountryChange={country => {
          setChosen(country);
          setProblem(undefined);
        }}
        value={phoneNumber}
        onChangeText={text => {
          setPhoneNumber(text);
          setProblem(undefined);
        }}
        returnKeyType="go"
        blurOnSubmit
        onSubmitEditing={submit}
      />
      {problem && <ErrorNotice message={problem} />}
      <KitButton
        color={KitColors.N1000}
        title={t('common:buttonTitleContinue')}
        isLoading={Boolean(running)}
        disabled={!canContinue}
        onPress={submit}
      />
    </View>
  );
}

const styles = StyleSheet.create({ form: { gap: KitSpacing.l } });
