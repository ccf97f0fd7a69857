/*
 * Leads through two steps that hang on one state: while `phone` is unset the phone form is shown,
 * and once a code was sent to a number, the code form. The forms call the handlers here, which
 * call `useAddPhone` and turn its failures into a text at the field or a snack message. Skipping
 * and a confirmed code both end in `handleSkipAndClose`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard, StyleSheet, View } from 'react-native';

import { useSupportedCountries } from '~/auth/phone/useSupportedCountries';
import { logError } from '~/kit/crashReporter';
import type { EnteredPhone } from '~/kit/forms/PhoneForm';
import {
  CodeForm,
  FormScrollView,
  KitContainedIcon,
  KitLink,
  KitSnack,
  KitText,
  PhoneForm,
} from '~/kit/KitComponents';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { setStoredItem } from '~/kit/storage';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { HoverTouchableHighlight } from '~/kit/touch/HoverTouchableHighlight';
import { isRefused } from '~/kit/utilities/failures';
import { capitalizeFirstLetter } from '~/kit/utilities/text';

import { type AddPhoneUrls, useAddPhone } from './useAddPhone';

export interface AddPhonePromptProps extends AddPhoneUrls {
  supportedCountriesUrl?: string;
}

/** Asks for a phone number, then for the code that was sent to it. */
export function AddPhonePromptContent({
  supportedCountriesUrl,
  onClose,
  ...urls
}: AddPhonePromptProps & { onClose(): void }) {
  const { t } = useTranslation(['auth', 'common']);
  const { sizeClassV2 } = useSizeClass();
  const { requestCode, checkCode } = useAddPhone(urls);
  const { supportedCountries, firstSupportedCountry, isLoadingCountries } =
    useSupportedCountries(supportedCountriesUrl);
  const snack = useKitModalSnack();
  /** The number to which a code was sent. */
  const [phone, setPhone] = useState<EnteredPhone>();

  function showMessage(message: string) {
    Keyboard.dismiss(); // the keyboard would cover the message
    snack.show(message);
  }

  // Stores the date for a success as well as for a skip. The write isn't awaited, so the prompt
  // closes without waiting for the storage.
  function handleSkipAndClose() {
    void setStoredItem('last_add_phone_prompt_date', new Date().toISOString());
    onClose();
  }

  // A returned string is the error for the form to show; undefined means that the step is done or
  // that a snack has already told the user.
  async function saveNewPhoneNumber(entered: EnteredPhone) {
    const failure = await requestCode(entered);
    // Setting the number switches to the code form. `void` keeps the result undefined, so the form
    // sees no error.
    if (!failure) return void setPhone(entered);
    // For example, "no such number" from the service becomes "No such number". A 409 ignores this
    // text and uses a translated one.
    const message = capitalizeFirstLetter(failure.message);
    if (failure.status === 400) return message || t('auth:error.enterValidPhoneNumber');
    if (failure.status === 409) return t('auth:error.phoneNumberExists');
    showMessage(message || t('auth:phoneNumberUpdateFailed'));
  }

  // Resolves with `{}` on success and with a `problem` when the code was refused or tried too
  // often. For other failures it resolves with nothing, which lets the user send the same code
  // again.
  async function confirmVerificationCode(code: string) {
    // `phone` is set here, because `CodeForm` is rendered only when it is.
    const failure = await checkCode(phone!, code);
    if (!failure) {
      // `KitSnack` stays visible after the prompt closes
      KitSnack.show(t('auth:phoneNumberVerified'), KitSnack.duration.LONG);
      handleSkipAndClose();
      return {};
    }
    const { status, data } = failure;
    // Checked by `isRefused` and not by status alone: a 401 counts as a wrong code, but a 403 with
    // the HTML page of a hotel's network doesn't, and ends in the general message below.
    if (isRefused(failure)) return { problem: t('auth:error.invalid') };
    if (status === 429) return { problem: t('auth:error.tooManyAttempts') };
    // eslint-disable-next-line no-restricted-syntax -- only for the log
    if ([400, 404, 500].includes(status)) {
      const label = 'addPhonePrompt:failed to verify code for phone number';
      logError(data, { tags: { label } });
    }
    showMessage(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
  }

  // Repeats the first request with the same number. The result tells `CodeForm` whether a code
  // went out, so a failure starts no countdown and the user can ask again.
  async function resendCode() {
    const failure = await requestCode(phone!);
    if (failure) showMessage(failure.message || t('auth:newCodeSendFailed'));
    return !failure;
  }

  // The three texts change together with the step. The number appears as the form delivered it,
  // after its calling code, without the stripping that is done for the requests.
  const [title, subtitle, skip] = phone
    ? [
        t('auth:verifyCodePromptTitle', {
          verificationMethod: t('auth:verificationMethodPhone'),
        }),
        t('auth:verifyCodePromptSubtitle', {
          verificationMethodValue: `${phone.callingCode} ${phone.phoneNumber}`,
        }),
        t('auth:dontWantToUsePhone'),
      ]
    : [t('auth:addPhonePromptTitle'), t('auth:addPhonePromptSubtitle'), t('auth:skipAddPhone')];

  return (
    <FormScrollView avoidKeyboard={false}>
      <View style={[styles.content, sizeClassV2 >= SizeClassV2.M && styles.wide]}>
        <View style={styles.head}>
          <KitContainedIcon name="message" size="md" />
          <KitText h1 center role="heading">
            {title}
          </KitText>
          <KitText center>{subtitle}</KitText>
        </View>
        {phone ? (
          <CodeForm check={confirmVerificationCode} resend={resendCode} />
        ) : (
          <PhoneForm
            countries={supportedCountries}
            isLoadingCountries={isLoadingCountries}
            defaultCountry={firstSupportedCountry}
            onSubmit={saveNewPhoneNumber}
          />
        )}
        <HoverTouchableHighlight onPress={handleSkipAndClose} style={styles.skip}>
          <KitLink center fontSize={16} color={KitColors.N900}>
            {skip}
          </KitLink>
        </HoverTouchableHighlight>
      </View>
    </FormScrollView>
  );
}

/**
 * `wide` is added from size class M on, where the card has room for side margins.
 */
const styles = StyleSheet.create({
  content: { gap: KitSpacing.xl },
  wide: { marginHorizontal: 100 },
  head: { alignItems: 'center', gap: KitSpacing.m },
  skip: { padding: KitSpacing.m, borderRadius: KitRadius.m },
});
