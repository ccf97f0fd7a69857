import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import {
  KitButton,
  KitContainedIcon,
  KitLink,
  KitText,
  KitVerifyCodeInput,
} from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { connectPhone } from '../codes/connectPhone';
import {
  isEmail,
  type PhoneIdentity,
  type Recipient,
  type SentCode,
  type Verdict,
} from '../codes/OneTimeCode';
import { reportFailure } from '../codes/requests';
import { useOneTimeCodes } from '../codes/useOneTimeCodes';
import { useTokenHandover } from '../codes/useTokenHandover';
import { AuthFooter, type AuthFooterProps } from '../components/AuthFooter';
import { ErrorNotice } from '../components/ErrorNotice';
import { showProblem } from '../showProblem';
import { useCountdownTimer } from '../useCountdownTimer';
import { useOneAtATime } from '../useOneAtATime';
import { PhoneLoginDisabledScreen, TooManyAttemptsScreen } from './LockOutScreens';

interface VerifyCodeScreenProps extends AuthFooterProps {
  recipient: Recipient;
  /** The code that is on its way when the screen opens. */
  sent: SentCode;
  /** The phone belongs to its owner, but to no account yet. */
  onWithoutAccount(phone: PhoneIdentity): void;
  reset(): void;
}

const codeLength = 6;

/** Whoever has left has chosen another way, perhaps for somebody else: late answers are not for them. */
function useIsOpen() {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  return isOpen;
}

/** Takes the code that people were sent, and signs them in. */
export function VerifyCodeScreen({
  recipient,
  sent: firstSent,
  onWithoutAccount,
  reset,
  ...footer
}: VerifyCodeScreenProps) {
  const { t } = useTranslation(['auth', 'common']);
  const { send, confirm } = useOneTimeCodes();
  const signIn = useTokenHandover();
  const countdown = useCountdownTimer();
  const { running, run } = useOneAtATime<'check' | 'resend'>();
  const [sent, setSent] = useState(firstSent);
  const [code, setCode] = useState('');
  /** On the code as it stands. Each check counts, so no code is sent twice. */
  const [verdict, setVerdict] = useState<Verdict>();
  const typed = useRef(code);
  const isOpen = useIsOpen();

  const change = (text: string) => {
    typed.current = text;
    setCode(text);
    setVerdict(undefined);
  };

  const canVerify = code.length === codeLength && !running && !verdict;

  async function verify() {
    const answer = await confirm(recipient, sent, code);
    if (!isOpen.current) return;
    if (answer.is === 'unknown') {
      return showProblem(t('common:oopsSomethingWentWrongPleaseTryAgainLater'));
    }
    // people may have found their mistake first
    if (answer.is !== 'wrong' || typed.current === code) setVerdict(answer);
    if (answer.is === 'withoutAccount') onWithoutAccount(answer.phone);
    if (answer.is !== 'right') return;
    if (isEmail(recipient)) await connectPhone(recipient.phone, answer.tokens);
    if (isOpen.current) await signIn(answer.tokens);
  }

  async function resend() {
    typed.current = '';
    setCode('');
    const answer = await send(recipient);
    if ('sent' in answer) {
      setSent(answer.sent);
      return countdown.start();
    }
    reportFailure(answer.failure, 'auth:failed to resend code');
    showProblem(answer.failure.message || t('auth:newCodeSendFailed'));
  }

  const submit = () => {
    if (canVerify) void run('check', verify);
  };

  if (verdict?.is === 'phoneDisabled') return <PhoneLoginDisabledScreen reset={reset} />;
  if (verdict?.is === 'blocked') {
    return (
      <TooManyAttemptsScreen
        reset={reset}
        retryAfter={verdict.retryAfter}
        isEmailVerification={isEmail(recipient)}
      />
    );
  }
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <KitContainedIcon name="message" size="md" />
        <KitText h1 center>
          {t('auth:verifyCodePromptTitle', {
            verificationMethod: isEmail(recipient)
              ? t('auth:verificationMethodEmail')
              : t('auth:verificationMethodPhone'),
          })}
        </KitText>
        <KitText center color={KitColors.N900}>
          {t('auth:verifyCodePromptSubtitle', {
            verificationMethodValue: isEmail(recipient)
              ? recipient.email
              : `${recipient.callingCode} ${recipient.phoneNumber}`,
          })}
        </KitText>
      </View>
      <KitVerifyCodeInput
        autoFocus
        numeric
        value={code}
        setValue={change}
        returnKeyType="go"
        blurOnSubmit
        onSubmitEditing={submit}
        onAutoSubmit={submit}>
        <View style={styles.buttons}>
          {verdict?.is === 'wrong' && <WrongCode attemptsLeft={verdict.attemptsLeft} />}
          <KitButton
            color={KitColors.N1000}
            title={t('auth:verifyCode')}
            isLoading={running === 'check'}
            disabled={!canVerify}
            onPress={submit}
          />
          <KitButton
            secondary
            title={
              countdown.isActive
                ? t('auth:requestNewCodeIn', { seconds: countdown.counter })
                : t('auth:iDidntGetCode')
            }
            isLoading={running === 'resend'}
            disabled={countdown.isActive || Boolean(running)}
            onPress={() => run('resend', resend)}
          />
        </View>
      </KitVerifyCodeInput>
      <KitLink center color={KitColors.N900} onPress={reset}>
        {t('auth:logInAnotherWay')}
      </KitLink>
      <AuthFooter {...footer} showRecaptcha />
    </View>
  );
}

function WrongCode({ attemptsLeft }: { attemptsLeft?: number }) {
  const { t } = useTranslation('auth');
  const attempts = attemptsLeft === 1 ? t('attempt') : t('attempts');
  const message = attemptsLeft
    ? t('invalidCodeWithRemainingAttempts', { remainingAttempts: attemptsLeft, attempts })
    : t('invalidCode');
  return <ErrorNotice message={message} />;
}

const styles = StyleSheet.create({
  screen: { gap: KitSpacing.xl },
  head: { alignItems: 'center', gap: KitSpacing.m },
  buttons: { gap: KitSpacing.m, marginTop: KitSpacing.xl },
});
