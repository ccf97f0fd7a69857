/*
 * Takes a code from the user and turns the verdict on it into the next step. `CodeForm` gets
 * `check` and `resend`; `check` passes the code to `signIn` with the latest `sent`, which `resend`
 * replaces. A verdict then becomes a result for the form, a call to the parent, a message, or a
 * lock-out that takes the place of the whole screen.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { showProblem } from '~/kit/forms/showProblem';
import { CodeForm, KitContainedIcon, KitLink, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import {
  isEmail,
  type PhoneIdentity,
  type Recipient,
  type SentCode,
  type Verdict,
} from '../codes/OneTimeCode';
import { reportFailure } from '../codes/requests';
import { useOneTimeCodes } from '../codes/useOneTimeCodes';
import { useSignInByCode } from '../codes/useSignInByCode';
import { AuthFooter, type AuthFooterProps } from '../components/AuthFooter';
import { PhoneLoginDisabledScreen, TooManyAttemptsScreen } from './LockOutScreens';

interface VerifyCodeScreenProps extends AuthFooterProps {
  recipient: Recipient;
  /** The code that was sent before the screen opened. */
  sent: SentCode;
  /** Called when the code is right, but the phone has no account yet. */
  onWithoutAccount(phone: PhoneIdentity): void;
  reset(): void;
}

/** Asks for the code that was sent, and signs the user in. */
export function VerifyCodeScreen({
  recipient,
  sent: firstSent,
  onWithoutAccount,
  reset,
  ...footer
}: VerifyCodeScreenProps) {
  const { t } = useTranslation(['auth', 'common']);
  const { send } = useOneTimeCodes();
  const signIn = useSignInByCode();
  // `firstSent` counts only for the first render. After a resend, a code must be checked with the
  // data of the new message, not with those of the first.
  const [sent, setSent] = useState(firstSent);
  // Nothing here sets this back, so the user leaves a lock-out only through `reset`.
  const [lockOut, setLockOut] = useState<Verdict>();

  async function check(code: string) {
    const verdict = await signIn(recipient, sent, code);
    if (!verdict) return;
    switch (verdict.is) {
      case 'right':
        return {};
      case 'wrong':
        return { problem: describeWrongCode(verdict.attemptsLeft) };
      case 'withoutAccount':
        onWithoutAccount(verdict.phone);
        break;
      case 'unknown':
        showProblem(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
        break;
      default:
        // Keeps the verdict itself, because the screen for a blocked recipient needs its
        // `retryAfter`.
        setLockOut(verdict);
    }
  }

  function describeWrongCode(attemptsLeft?: number) {
    // Zero is treated like an unknown number, so the text never speaks of 0 attempts. With 1 the
    // word is singular, with 3 it is plural.
    if (!attemptsLeft) return t('auth:invalidCode');
    return t('auth:invalidCodeWithRemainingAttempts', {
      remainingAttempts: attemptsLeft,
      attempts: attemptsLeft === 1 ? t('auth:attempt') : t('auth:attempts'),
    });
  }

  async function resend() {
    const result = await send(recipient);
    if ('sent' in result) {
      setSent(result.sent);
      return true;
    }
    // The earlier `sent` stays in place, so a code that has already arrived can still be checked.
    reportFailure(result.failure, 'auth:failed to resend code');
    showProblem(result.failure.message || t('auth:newCodeSendFailed'));
    return false;
  }

  // These returns must stay below the hooks, which React needs in the same order on each render.
  if (lockOut?.is === 'phoneDisabled') return <PhoneLoginDisabledScreen reset={reset} />;
  if (lockOut?.is === 'blocked') {
    return (
      <TooManyAttemptsScreen
        reset={reset}
        retryAfter={lockOut.retryAfter}
        isEmailVerification={isEmail(recipient)}
      />
    );
  }

  // With the calling code +1, a phone number reads “+1 (303) 555-0142”.
  const [verificationMethod, verificationMethodValue] = isEmail(recipient)
    ? [t('auth:verificationMethodEmail'), recipient.email]
    : [t('auth:verificationMethodPhone'), `${recipient.callingCode} ${recipient.phoneNumber}`];
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <KitContainedIcon name="message" size="md" />
        <KitText h1 center role="heading">
          {t('auth:verifyCodePromptTitle', { verificationMethod })}
        </KitText>
        <KitText center color={KitColors.N900} style={styles.recipient}>
          {t('auth:verifyCodePromptSubtitle', { verificationMethodValue })}
        </KitText>
      </View>
      <CodeForm check={check} resend={resend} />
      <KitLink center color={KitColors.N900} onPress={reset}>
        {t('auth:logInAnotherWay')}
      </KitLink>
      <AuthFooter {...footer} showRecaptcha />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { gap: KitSpacing.xl },
  head: { alignItems: 'center', gap: KitSpacing.m },
  recipient: { maxWidth: '100%' }, // breaks a long e-mail address
});
