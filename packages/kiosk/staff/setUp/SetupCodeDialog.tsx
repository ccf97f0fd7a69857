/*
 * Lets staff type an app key and a short code, and exchanges the pair for a token through the
 * kiosk context. Completing the fields or pressing the footer button starts the same `check`,
 * which runs through `run` so that its progress shows in the footer. Success clears and closes the
 * dialog before the kiosk manager opens. Otherwise the dialog stays, and a notice names one of
 * three kinds of failure.
 */
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextInput, View } from 'react-native';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitText, KitVerifyCodeInput } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { isLostConnection, shouldRetryRequest } from '~/service/attemptRequest';

import { DialogFooter } from '../../dialogs/DialogFooter';
import { KioskModal } from '../../dialogs/KioskModal';
import { useKioskContext } from '../../KioskContext';
import { Routes } from '../../navigation/Routes';

/**
 * Both the app key and the short code need exactly this many characters before they count as
 * complete.
 */
const length = 6;

/**
 * Pairs of title and body keys. Those without a prefix belong to `check-in`, the default namespace
 * of `Notice`.
 */
const notices = {
  refused: ['textValidationSetupCode', 'textValidationInvalidSetupCode'],
  offline: ['blocks:errors.504.title', 'blocks:errors.504.body'],
  // the code may be right
  unavailable: ['blocks:errors.default.title', 'blocks:errors.default.body'],
} as const;

type Failure = keyof typeof notices;

function failureOf(error: unknown): Failure {
  // Tested first, so a lost connection gets its own notice whatever `shouldRetryRequest` says
  // about the same error.
  if (isLostConnection(error)) return 'offline';
  // An error that is worth another try says nothing about the code, so it must not be reported as
  // a refusal. Any other error counts as one.
  return shouldRetryRequest(error as Error) ? 'unavailable' : 'refused';
}

interface SetupCodeDialogProps {
  isVisible: boolean;
  onClose(): void;
}

/** Takes a set-up code by hand. It is checked as soon as it is complete. */
export function SetupCodeDialog({ isVisible, onClose }: SetupCodeDialogProps) {
  const { t } = useTranslation('check-in');
  const { handleSetupCode } = useKioskContext();
  const { push } = useRouter();
  const isOpen = useIsOpen();
  const { running, run } = useOneAtATime<'checking'>();
  const [appKey, setAppKey] = useState('');
  const [code, setCode] = useState('');
  const [failure, setFailure] = useState<Failure>();
  const codeField = useRef<ComponentRef<typeof TextInput>>(null);
  // `check` doesn't test this itself, so whatever starts it has to: the two fields do, and the
  // footer gets it as `isReady`.
  const isComplete = appKey.length === length && code.length === length;

  // Clears the fields and the notice as well, because this state outlives a change of `isVisible`
  // and would be there when the dialog opens again.
  function close() {
    onClose();
    setAppKey('');
    setCode('');
    setFailure(undefined);
  }

  const check = () =>
    run('checking', async () => {
      try {
        const token = await handleSetupCode({ app_key: appKey, short_code: code });
        if (!isOpen()) return; // the pages of the church have opened by themselves
        // An answer without a token is a refusal too, although nothing was thrown. The typed
        // values stay, so that they can be corrected.
        if (!token) return setFailure('refused');
        close();
        push(Routes.kioskManager);
      } catch (error) {
        setFailure(failureOf(error));
      }
    });

  // Used by the second field. With a full app key and `123456` it starts the check, but with only
  // four characters in the app key it does nothing. The first field moves the focus to the second
  // one instead when the pair is incomplete.
  const checkIfComplete = () => void (isComplete && check());
  return (
    <KioskModal
      enableScroll
      width={600}
      isVisible={isVisible}
      onClose={close}
      title={t('titleCheckInSetupCodeModal')}
      subtitle={t('textFindAndScanModal')}
      footer={
        <DialogFooter
          title={t('buttonTitleContinue')}
          isReady={isComplete}
          isSaving={Boolean(running)}
          onCancel={close}
          onSave={check}
        />
      }>
      <View style={styles.fields}>
        <KitText bold black fontSize={18}>
          {t('textLabelAppKey')}
        </KitText>
        <KitVerifyCodeInput
          autoFocus
          aria-label={t('textLabelAppKey')}
          autoComplete="off"
          autoCapitalize="characters"
          value={appKey}
          setValue={text => setAppKey(text.toUpperCase())}
          onAutoSubmit={() => (isComplete ? check() : codeField.current?.focus())}
        />
        <KitText bold black fontSize={18} marginTop={KitSpacing.m}>
          {t('textLabelSetupCode')}
        </KitText>
        <KitVerifyCodeInput
          numeric
          ref={codeField}
          aria-label={t('textLabelSetupCode')}
          autoComplete="off"
          value={code}
          setValue={setCode}
          onAutoSubmit={checkIfComplete}
        />
        {failure && <Notice failure={failure} />}
      </View>
    </KioskModal>
  );
}

function Notice({ failure }: { failure: Failure }) {
  // Both namespaces have to be listed, since the notices for `offline` and `unavailable` take
  // their texts from `blocks`.
  const { t } = useTranslation(['check-in', 'blocks']);
  const [title, body] = notices[failure];
  return (
    <View role="alert" style={styles.notice}>
      <KitText bold color={KitColors.R700} fontSize={16}>
        {t(title)}
      </KitText>
      <KitText color={KitColors.R700} fontSize={16}>
        {t(body)}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { width: 400, maxWidth: '100%', alignSelf: 'center', gap: KitSpacing.s },
  notice: {
    marginTop: KitSpacing.m,
    padding: KitSpacing.m,
    borderRadius: KitRadius.m,
    backgroundColor: KitColors.R100,
  },
});
