/*
 * Connects a phone form to the sending of one-time codes. The supported countries load from a URL
 * that depends on the platform, and fill the form. On submit the number goes to send; a sent code
 * is passed on through onSent, and a failure becomes either a message for the form or a general
 * notice.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { getEnvironment } from '~/kit/environment';
import { countryPhoneFormats } from '~/kit/fields/countryPhoneFormats';
import { showProblem } from '~/kit/forms/showProblem';
import { hostPlatform } from '~/kit/host';
import { KitDividerWithText, PhoneForm } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';

import type { PhoneRecipient, SentCode } from '../codes/OneTimeCode';
import { reportFailure } from '../codes/requests';
import { useOneTimeCodes } from '../codes/useOneTimeCodes';
import { useSupportedCountries } from '../phone/useSupportedCountries';

interface LoginWithPhoneProps {
  onSent(recipient: PhoneRecipient, sent: SentCode): void;
}

const unitedStates = countryPhoneFormats.find(({ regionCode }) => regionCode === 'US')!;

/** A form for a phone number, to which it sends a code. */
export function LoginWithPhone({ onSent }: LoginWithPhoneProps) {
  const { t } = useTranslation(['auth', 'common']);
  const { appUrls } = useShellContext();
  const { send } = useOneTimeCodes();
  const { supportedCountries, isLoadingCountries } = useSupportedCountries(
    hostPlatform === 'web'
      ? `${getEnvironment().feedsHost}/api/v1/login-with-phone-supported-countries`
      : appUrls.loginWithPhoneSupportedCountriesUrl,
  );

  // The list is searched by object identity, so the United States is found only if it holds the
  // very entry of countryPhoneFormats. While the list is empty, the default is undefined.
  const defaultCountry = supportedCountries.includes(unitedStates)
    ? unitedStates
    : supportedCountries[0];

  async function authorizePhone(recipient: PhoneRecipient) {
    const result = await send(recipient);
    // The void makes the result undefined, so only an invalid number returns a message.
    if ('sent' in result) return void onSent(recipient, result.sent);
    const { failure } = result;
    if (failure.status === 400 && failure.message?.includes('invalid phone number')) {
      return t('auth:error.enterValidPhoneNumber');
    }
    // Any other failure, such as a status 500, is reported and shown from here; the form gets no
    // message back.
    reportFailure(failure, 'auth:failed to authorize phone');
    showProblem(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
  }

  return (
    <View style={styles.phone}>
      <PhoneForm
        countries={supportedCountries}
        isLoadingCountries={isLoadingCountries}
        defaultCountry={defaultCountry}
        onSubmit={authorizePhone}
      />
      <KitDividerWithText text={t('common:or')} />
    </View>
  );
}

const styles = StyleSheet.create({ phone: { gap: KitSpacing.l, marginBottom: KitSpacing.l } });
