import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { KitInternationalPhoneNumberInput } from '../fields/KitInternationalPhoneNumberInput';
import { formatNationalNumber, isCompleteNumber, isForeignNumber } from '../fields/nationalNumber';
import type { PhoneCountry } from '../fields/PhoneCountry';
import { useOneAtATime } from '../hooks/useOneAtATime';
import { KitColors, KitSpacing } from '../tokens';
import { ErrorNotice } from './ErrorNotice';

/** A phone number as the user entered it. */
export interface EnteredPhone {
  phoneNumber: string;
  callingCode: string;
  regionCode: string;
}

interface PhoneFormProps {
  /** Countries to which codes can be sent. */
  countries: PhoneCountry[];
  /** Until the countries are loaded, the button is disabled, and no country is selected by itself. */
  isLoadingCountries?: boolean;
  /** Selected until the user chooses another one. */
  defaultCountry?: PhoneCountry;
  /** The digits that the field has at first. */
  defaultNumber?: string;
  /** Default: people will get a text message. */
  subtext?: string;
  /** Whether the button is enabled. Default: for complete numbers. */
  canSubmit?(phone: EnteredPhone, isComplete: boolean): boolean;
  /** Resolves with an error message, or with undefined when the number was accepted. */
  onSubmit(phone: EnteredPhone): Promise<string | undefined>;
}

/** A form for the phone number to which a one-time code is sent. */
export function PhoneForm({
  countries,
  isLoadingCountries = false,
  defaultCountry,
  defaultNumber = '',
  subtext,
  canSubmit = (_, isComplete) => isComplete,
  onSubmit,
}: PhoneFormProps) {
  const { t } = useTranslation(['auth', 'blocks', 'common', 'profile']);
  const { running, run } = useOneAtATime<'submit'>();
  const [chosen, setChosen] = useState<PhoneCountry>();
  const [phoneNumber, setPhoneNumber] = useState(defaultNumber);
  const [problem, setProblem] = useState<string>();

  const offered = isLoadingCountries ? undefined : defaultCountry;
  const [lastOffered, setLastOffered] = useState(offered);
  if (offered !== lastOffered) {
    setLastOffered(offered);
    // what was typed before may begin with the country's prefix
    if (!chosen) setPhoneNumber(formatNationalNumber(phoneNumber, '', offered));
  }
  const country = chosen ?? offered;
  const { callingCode = '', regionCode = '' } = country ?? {};
  const phone: EnteredPhone = { phoneNumber, callingCode, regionCode };
  const canContinue =
    canSubmit(phone, isCompleteNumber(phoneNumber, country)) && !running && !isLoadingCountries;
  const notice =
    problem ??
    (country && isForeignNumber(phoneNumber, country)
      ? t('blocks:changePhoneNumber.error.confirmNumber')
      : undefined);

  async function send() {
    setProblem(undefined);
    setProblem(await onSubmit(phone));
  }

  const submit = () => {
    if (canContinue) void run('submit', send);
  };

  return (
    <View style={styles.form}>
      <KitInternationalPhoneNumberInput
        label={t('profile:textMobilePhoneNumber')}
        subtext={subtext ?? t('auth:wellTextYouToConfirmYourNumber')}
        countries={countries}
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
      {notice && <ErrorNotice message={notice} />}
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
