import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton } from '../buttons/KitButton';
import { KitVerifyCodeInput } from '../fields/KitVerifyCodeInput';
import { useCountdownTimer } from '../hooks/useCountdownTimer';
import { useOneAtATime } from '../hooks/useOneAtATime';
import { KitColors, KitSpacing } from '../tokens';
import { ErrorNotice } from './ErrorNotice';

/** What the service says of a code. */
interface Judgement {
  /** What is wrong with it, unless it is right. */
  problem?: string;
}

interface CodeFormProps {
  /** Has a code checked. Without an answer the same code may be tried again. */
  check(code: string): Promise<Judgement | undefined>;
  /** Sends another code, and tells whether it is on its way. */
  resend(): Promise<boolean>;
}

const codeLength = 6;

/** Takes the code that people were sent. Each check counts, so none is made twice. */
export function CodeForm({ check, resend }: CodeFormProps) {
  const { t } = useTranslation('auth');
  const countdown = useCountdownTimer();
  const { running, run } = useOneAtATime<'check' | 'resend'>();
  const [code, setCode] = useState('');
  /** On the code as it stands. */
  const [judgement, setJudgement] = useState<Judgement>();
  const typed = useRef(code);

  const change = (text: string) => {
    typed.current = text;
    setCode(text);
    setJudgement(undefined);
  };

  const canVerify = code.length === codeLength && !running && !judgement;

  async function verify() {
    const answer = await check(code);
    // people may have found their mistake first
    if (!answer?.problem || typed.current === code) setJudgement(answer);
  }

  async function sendAnother() {
    typed.current = '';
    setCode('');
    if (await resend()) countdown.start();
  }

  const submit = () => {
    if (canVerify) void run('check', verify);
  };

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
      <View style={styles.buttons}>
        {judgement?.problem && <ErrorNotice message={judgement.problem} />}
        <KitButton
          color={KitColors.N1000}
          title={t('verifyCode')}
          isLoading={running === 'check'}
          disabled={!canVerify}
          onPress={submit}
        />
        <KitButton
          secondary
          title={
            countdown.isActive
              ? t('requestNewCodeIn', { seconds: countdown.counter })
              : t('iDidntGetCode')
          }
          isLoading={running === 'resend'}
          paddingLeft={KitSpacing.s} // the countdown is the end of a long text
          paddingRight={KitSpacing.s}
          disabled={countdown.isActive || Boolean(running)}
          onPress={() => run('resend', sendAnother)}
        />
      </View>
    </KitVerifyCodeInput>
  );
}

const styles = StyleSheet.create({ buttons: { gap: KitSpacing.m, marginTop: KitSpacing.xl } });
