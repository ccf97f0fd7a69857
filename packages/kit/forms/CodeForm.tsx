import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { KitVerifyCodeInput } from '../fields/KitVerifyCodeInput';
import { useCountdownTimer } from '../hooks/useCountdownTimer';
import { useOneAtATime } from '../hooks/useOneAtATime';
import { KitColors, KitSpacing } from '../tokens';
import { ErrorNotice } from './ErrorNotice';

interface CheckResult {
  /** Error message. Undefined when the code is right. */
  problem?: string;
}

interface CodeFormProps {
  /** Checks a code. Resolves with undefined if the request failed: the user can try again. */
  check(code: string): Promise<CheckResult | undefined>;
  /** Sends another code. Resolves with false when that failed. */
  resend(): Promise<boolean>;
  /** Default: "Verify code". */
  submitTitle?: string;
  /** Default: "I didn't get a code". */
  resendTitle?: string;
  /** The code has expired: only another one helps. */
  isExpired?: boolean;
  /** People can ask for another code at once. By default they wait for half a minute. */
  canResendAtOnce?: boolean;
}

const codeLength = 6;

/**
 * A form for the one-time code that the user was sent. The service limits the number of attempts,
 * so the same code is never checked twice.
 */
export function CodeForm({
  check,
  resend,
  submitTitle,
  resendTitle,
  isExpired,
  canResendAtOnce,
}: CodeFormProps) {
  const { t } = useTranslation('auth');
  const countdown = useCountdownTimer();
  const { running, run } = useOneAtATime<'check' | 'resend'>();
  const [code, setCode] = useState('');
  /** The result for the current code. */
  const [result, setResult] = useState<CheckResult>();
  const latestCode = useRef(code);

  const change = (text: string) => {
    latestCode.current = text;
    setCode(text);
    setResult(undefined);
  };

  const canVerify = code.length === codeLength && !running && !result;

  async function verify() {
    const newResult = await check(code);
    // ignores an error for a code that the user has changed meanwhile
    if (!newResult?.problem || latestCode.current === code) setResult(newResult);
  }

  async function sendAnother() {
    change('');
    if ((await resend()) && !canResendAtOnce) countdown.start();
  }

  const submit = () => {
    if (canVerify) void run('check', verify);
  };

  const buttons = (
    <View style={[styles.buttons, !isExpired && styles.belowCells]}>
      {result?.problem && <ErrorNotice message={result.problem} />}
      {!isExpired && (
        <KitButton
          color={KitColors.N1000}
          title={submitTitle ?? t('verifyCode')}
          isLoading={running === 'check'}
          disabled={!canVerify}
          onPress={submit}
        />
      )}
      <KitButton
        secondary
        title={
          countdown.isActive
            ? t('requestNewCodeIn', { seconds: countdown.counter })
            : (resendTitle ?? t('iDidntGetCode'))
        }
        isLoading={running === 'resend'}
        paddingLeft={KitSpacing.s} // room for a long title that ends with the countdown
        paddingRight={KitSpacing.s}
        disabled={countdown.isActive || Boolean(running)}
        onPress={() => run('resend', sendAnother)}
      />
    </View>
  );
  if (isExpired) return buttons;
  return (
    <KitVerifyCodeInput
      autoFocus
      numeric
      value={code}
      setValue={change}
      returnKeyType="go"
      blurOnSubmit
      onSubmitEditing={submit}
      onAutoSubmit={submit}>
      {buttons}
    </KitVerifyCodeInput>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: KitSpacing.m },
  belowCells: { marginTop: KitSpacing.xl },
});
