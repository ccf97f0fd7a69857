/*
 * Collects the name and e-mail address that a phone number without an account still needs. What
 * the user types lives in `form`, while `wrong` and `messages` hold the result of the last check
 * and are cleared as the user edits. The button and the keyboard both end in `submit`, which
 * checks the names, then the address, and then lets `sendEmailOtp` request the code. If that
 * succeeds, `onSent` hands the recipient and the sent code to the parent; otherwise the form keeps
 * its text for another try.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { isValidEmail } from '~/kit/forms/isValidEmail';
import { showProblem } from '~/kit/forms/showProblem';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import {
  KitButton,
  KitContainedIcon,
  KitInput,
  KitInputValidationMessage,
  KitText,
} from '~/kit/KitComponents';
import { KitColors, KitFontSize, KitSpacing } from '~/kit/tokens';

import type { EmailRecipient, PhoneIdentity, SentCode } from '../codes/OneTimeCode';
import { reportFailure } from '../codes/requests';
import { useOneTimeCodes } from '../codes/useOneTimeCodes';
import { AuthFooter, type AuthFooterProps } from '../components/AuthFooter';

interface AuthenticatorNotFoundScreenProps extends AuthFooterProps {
  /** The phone that has no account yet. */
  phone: PhoneIdentity;
  /**
   * Gets the same recipient that the code was sent to, with trimmed names and the phone.
   */
  onSent(recipient: EmailRecipient, sent: SentCode): void;
  reset(): void;
}

/**
 * `Emoji_Presentation` finds characters that are emojis by default, such as 😀. Others, such as ❤,
 * count only with the variation selector U+FE0F after them. `Emoji` alone would also match digits
 * and `#`, and refuse “Stone #1”.
 */
const hasEmoji = (text: string) => /\p{Emoji_Presentation}|\p{Emoji}\uFE0F/u.test(text);

/** Asks a new user for their name and e-mail address, and sends a code to the address. */
export function AuthenticatorNotFoundScreen({
  phone,
  onSent,
  reset,
  ...footer
}: AuthenticatorNotFoundScreenProps) {
  const { t } = useTranslation(['auth', 'common']);
  const { send } = useOneTimeCodes();
  const { running, run } = useOneAtATime<'send'>();
  const [form, setForm] = useState({ firstName: '', lastName: '', email: '' });
  // Both names share one message, so this tells which of the two fields to mark.
  const [wrong, setWrong] = useState({ firstName: false, lastName: false });
  const [messages, setMessages] = useState({ name: '', email: '' });

  const { firstName, lastName, email } = form;
  // A name of spaces counts as empty. The address isn't trimmed here or later, so a lone space
  // passes this check and is left to `isValidEmail`.
  const canContinue = Boolean(firstName.trim() && lastName.trim() && email) && !running;

  async function sendEmailOtp() {
    const recipient = { email, firstName: firstName.trim(), lastName: lastName.trim(), phone };
    const result = await send(recipient);
    if ('sent' in result) return onSent(recipient, result.sent);
    const { failure } = result;
    // Only status 500 is reported, but the user sees the same message after any failure.
    if (failure.status === 500) reportFailure(failure, 'auth:failed to send email OTP');
    showProblem(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
  }

  function submit() {
    // The keyboard's key calls this even while the button is disabled.
    if (!canContinue) return;
    const found = { firstName: hasEmoji(firstName), lastName: hasEmoji(lastName) };
    setWrong(found);
    if (found.firstName || found.lastName) {
      setMessages({ name: t('auth:error.emojisError'), email: '' });
    } else if (!isValidEmail(email)) {
      setMessages({ name: '', email: t('auth:error.invalidEmail') });
    } else {
      // Old messages are gone by now: wrong text can't get here without an edit, and an edit
      // clears its message.
      void run('send', sendEmailOtp);
    }
  }

  const nameField = (name: 'firstName' | 'lastName') => ({
    value: form[name],
    // If both names were wrong, an edit of one removes the shared message, but the other stays
    // marked until it is edited or checked again.
    onChangeText(text: string) {
      setForm({ ...form, [name]: text });
      setWrong({ ...wrong, [name]: false });
      setMessages({ ...messages, name: '' });
    },
    isValid: !wrong[name],
    autoCorrect: false,
    style: styles.name,
  });

  return (
    <View>
      <View style={styles.head}>
        <KitContainedIcon name="user" size="md" />
        <KitText center extraBold color={KitColors.N900} fontSize={KitFontSize.xxl} role="heading">
          {t('auth:authenticatorNotFoundTitle')}
        </KitText>
        <KitText center color={KitColors.N900}>
          {t('auth:authenticatorNotFoundSubtitle')}
        </KitText>
      </View>

      <KitInputValidationMessage message={messages.name}>
        <View style={styles.names}>
          <KitInput
            {...nameField('firstName')}
            label={t('common:name')}
            placeholder={t('common:first')}
            autoComplete="given-name"
            autoFocus
          />
          <KitInput
            {...nameField('lastName')}
            label=" "
            placeholder={t('common:last')}
            autoComplete="family-name"
          />
        </View>
      </KitInputValidationMessage>
      <View style={messages.name ? styles.roomForMessage : styles.belowNames} />

      <KitInputValidationMessage message={messages.email}>
        <KitInput
          label={t('common:email')}
          value={email}
          onChangeText={text => {
            setForm({ ...form, email: text });
            // The field's `isValid` depends on this message, so its mark goes too.
            setMessages({ ...messages, email: '' });
          }}
          isValid={!messages.email}
          keyboardType="email-address"
          autoComplete="email"
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          blurOnSubmit
          onSubmitEditing={submit}
        />
      </KitInputValidationMessage>
      <View style={messages.email ? styles.roomForMessage : styles.belowEmail} />

      <View style={styles.buttons}>
        <KitButton
          color={KitColors.N1000}
          title={t('common:buttonTitleContinue')}
          isLoading={Boolean(running)}
          disabled={!canContinue}
          onPress={submit}
        />
        <KitButton secondary title={t('auth:logInAnotherWay')} onPress={reset} />
      </View>
      <AuthFooter {...footer} showRecaptcha />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: KitSpacing.m, marginBottom: KitSpacing.xl },
  names: { flexDirection: 'row', gap: KitSpacing.m },
  name: { flex: 1 },
  belowNames: { height: KitSpacing.m },
  belowEmail: { height: KitSpacing.xl },
  // space for the error bubble, which covers what follows the field
  roomForMessage: { height: 58 },
  buttons: { gap: KitSpacing.m },
});
