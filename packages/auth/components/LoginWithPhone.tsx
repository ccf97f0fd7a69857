import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { KitButton, KitInternationalPhoneNumberInput } from '~/kit/KitComponents';
import { KitDividerWithText } from '~/kit/layout/KitDividerWithText';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { PhoneRecipient, SentCode } from '../codes/OneTimeCode';
import { reportFailure } from '../codes/requests';
import { useOneTimeCodes } from '../codes/useOneTimeCodes';
import { stripNonWordCharacters } from '../phone/stripNonWordCharacters';
import { useSupportedCountries } from '../phone/useSupportedCountries';
import { showProblem } from '../showProblem';
import { useOneAtATime } from '../useOneAtATime';
import { ErrorNotice } from './ErrorNotice';

interface LoginWithPhoneProps {
  onSent(recipient: PhoneRecipient, sent: SentCode): void;
}

/** Takes a phone number and sends a code to it. */
export function LoginWithPhone({ onSent }: LoginWithPhoneProps) {
  const { t } = useTranslation(['auth', 'common', 'profile']);
  const { appUrls } = useShellContext();
  const { send } = useOneTimeCodes();
  const { running, run } = useOneAtATime<'send'>();
  const { supportedCountries, firstSupportedCountry, isLoadingCountries } = useSupportedCountries(
    hostPlatform === 'web'
      ? `${getEnvironment().feedsHost}/api/v1/login-with-phone-supported-countries`
      : appUrls.loginWithPhoneSupportedCountriesUrl,
  );
  const [country, setCountry] = useState(firstSupportedCountry);
  const [phoneNumber, setPhoneNumber] = useState('');
  const [isRefused, setRefused] = useState(false);

  const isComplete = stripNonWordCharacters(phoneNumber).length === country?.length;
  const canContinue = isComplete && !running && !isLoadingCountries;

  async function authorizePhone() {
    setRefused(false);
    const { callingCode = '', regionCode = '' } = country ?? {};
    const recipient = { phoneNumber, callingCode, regionCode };
    const answer = await send(recipient);
    if ('sent' in answer) return onSent(recipient, answer.sent);
    const { failure } = answer;
    if (failure.status === 400 && failure.message?.includes('invalid phone number')) {
      return setRefused(true);
    }
    reportFailure(failure, 'auth:failed to authorize phone');
    showProblem(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
  }

  const submit = () => {
    if (canContinue) void run('send', authorizePhone);
  };

  return (
    <View style={styles.form}>
      <KitInternationalPhoneNumberInput
        label={t('profile:textMobilePhoneNumber')}
        subtext={t('auth:wellTextYouToConfirmYourNumber')}
        countries={supportedCountries}
        selectedCountry={country}
        onCountryChange={chosen => {
          setCountry(chosen);
          setRefused(false);
        }}
        value={phoneNumber}
        onChangeText={text => {
          setPhoneNumber(text);
          setRefused(false);
        }}
        returnKeyType="go"
        blurOnSubmit
        onSubmitEditing={submit}
      />
      {isRefused && <ErrorNotice message={t('auth:error.enterValidPhoneNumber')} />}
      <KitButton
        color={KitColors.N1000}
        title={t('common:buttonTitleContinue')}
        isLoading={Boolean(running)}
        disabled={!canContinue}
        onPress={submit}
      />
      <KitDividerWithText text={t('common:or')} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: KitSpacing.l, marginBottom: KitSpacing.l },
});
