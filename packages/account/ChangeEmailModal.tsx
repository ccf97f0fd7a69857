/*
 * Changes the e-mail address in two steps inside one dialog: the new address is sent to the
 * service, then the code that arrives there is confirmed. Which step is shown depends only on
 * whether `sent` is set; sending a code sets it, and ending the dialog clears it. Each step has
 * its own write state, and failures go either into the dialog or back to the write hook, depending
 * on which step is still on screen to show them.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useBlockPageContext } from '~/blocks/page/BlockPageContext';
import {
  CodeForm,
  ErrorNotice,
  KitButton,
  KitDialog,
  KitInput,
  KitSnack,
  KitText,
} from '~/kit/KitComponents';
import { kitAlert } from '~/kit/overlays/kitAlert';
import type { ServiceResponse } from '~/service/ServiceResponse';

import type { AccountDialogProps } from './AccountDialogProps';
import { explainFailure } from './explainFailure';
import { useAccountWrite } from './useAccountWrite';

/** The service's errors for a code, each with its text in `changeEmail.error`. */
const codeErrors = {
  verification_code_invalid: 'invalid',
  verification_code_expired: 'expired',
  verification_code_too_many_attempts: 'tooManyAttempts',
  email_already_exists: 'emailExists',
} as const;

const isAddress = (text: string) => /^[^!].*@.+\..+/.test(text);

/** Asks for another e-mail address, and for the code that was sent to it. */
export function ChangeEmailModal({ action, account, isVisible, onClose }: AccountDialogProps) {
  const { t } = useTranslation('blocks');
  const { clientBrandColor } = useBlockPageContext();
  const { running, write, request } = useAccountWrite<'saving'>();
  // apart, because the first one ignores what follows at once, such as a pasted code
  const confirmation = useAccountWrite<'confirming'>();
  const [typed, setTyped] = useState('');
  const [problem, setProblem] = useState<string>();
  /** The last code, and the address to which it was sent. */
  const [sent, setSent] = useState<{ to: string; isExpired?: boolean }>();
  /** How often people have given up. A code that is sent later belongs to no change. */
  const cancellations = useRef(0);
  const { email } = account;
  // Spaces around the address are dropped before it is tested, compared with the present one and
  // sent.
  const address = typed.trim();

  // Leaves `typed` alone, so callers that want an empty field next time clear it themselves.
  function end() {
    setSent(undefined);
    setProblem(undefined);
    onClose();
  }

  // Before a code was sent there is nothing to lose, so the dialog ends at once. Afterwards people
  // must confirm, and "no" leaves the step as it is.
  function close() {
    if (!sent) return end();
    kitAlert(t('changeEmail.alert.title'), t('changeEmail.alert.body'), [
      { text: t('changeEmail.alert.no'), style: 'cancel' },
      {
        text: t('changeEmail.alert.yes'),
        onPress() {
          // Must change before a running resend finishes, so that its onDone sees a different
          // count and doesn't bring the code step back.
          cancellations.current++;
          setTyped('');
          end();
        },
      },
    ]);
  }

  function sendCode(to: string, message?: string) {
    const { updateUrl, settings: [first, ...others] = [] } = action;
    // Key and type of the first setting stay as the service gave them; only the value is replaced
    // and the old address added. The other settings go back untouched.
    const setting = { ...first, value: to, old_email: email };
    // Remembered at the start of the request. If it is 0 here and people give up meanwhile, the
    // ref holds 1 when the answer arrives, and the answer is dropped.
    const before = cancellations.current;
    setProblem(undefined);
    return write('saving', {
      send:
        first && updateUrl
          ? request('Put', updateUrl, {
              profileID: account.profileID,
              settings: [setting, ...others],
            })
          : async () => ({ ok: false }),
      explain(response) {
        const failure = explainFailure(response, t('changeEmail.error.failedSave'));
        // `problem` is rendered only in the address step. During a resend the code step is on
        // screen, so the text is returned to the write hook instead.
        if (sent) return failure;
        setProblem(failure);
      },
      onDone() {
        if (cancellations.current !== before) return;
        // The new object has no `isExpired`, so a resend also takes away the notice about the
        // expired code.
        setSent({ to });
        if (message) KitSnack.show(message);
      },
    });
  }

  async function confirm(code: string) {
    const url = action.confirmEmailAccountVerificationCodeUrl;
    // Filled by `explain` while the write runs, and read after it to decide what the code form
    // gets.
    let error: (typeof codeErrors)[keyof typeof codeErrors] | undefined;
    const isConfirmed = await confirmation.write('confirming', {
      send: url ? confirmation.announced('Put', url, { code, email }) : async () => ({ ok: false }),
      message: t('changeEmail.emailUpdated'),
      explain(response: ServiceResponse) {
        error = codeErrors[response.errorBody?.error as keyof typeof codeErrors];
        if (!error) return t('changeEmail.error.default');
        // A final error closes the dialog, so its text has to go through the write hook. The
        // others return undefined here because the form shows them itself.
        return isFinal(error) ? t(`changeEmail.error.${error}`) : undefined;
      },
      onDone() {
        setTyped('');
        end();
      },
    });
    if (isConfirmed) return {};
    // An error that isn't in `codeErrors` was already explained with the default text.
    if (!error) return undefined;
    if (isFinal(error)) end();
    if (error === 'expired') {
      // Stays undefined if the dialog has ended in the meantime, so the code step doesn't return.
      setSent(last => last && { ...last, isExpired: true });
      return {}; // the message stays until another code is sent
    }
    return { problem: t(`changeEmail.error.${error}`) };
  }

  return (
    <KitDialog
      coverScreen
      title={t(sent ? 'changeEmail.emailSent' : 'changeEmail.updateEmail')}
      isVisible={isVisible}
      onClose={close}>
      {sent ? (
        <>
          {sent.isExpired ? (
            <ErrorNotice message={t('changeEmail.error.expired')} />
          ) : (
            <KitText>{t('changeEmail.checkEmail', { email: sent.to })}</KitText>
          )}
          <CodeForm
            canResendAtOnce
            isExpired={sent.isExpired}
            check={confirm}
            resend={() => sendCode(sent.to, t('changeEmail.emailResent'))}
            resendTitle={t(
              sent.isExpired ? 'changeEmail.resendCode' : 'changeEmail.resendCodeShort',
            )}
          />
        </>
      ) : (
        <>
          <KitInput
            autoFocus
            label={t('changeEmail.newEmail')}
            autoCapitalize="none"
            autoComplete="email"
            keyboardType="email-address"
            value={typed}
            onChangeText={text => {
              setTyped(text);
              // The message belonged to the previous text.
              setProblem(undefined);
            }}
          />
          {problem && <ErrorNotice message={problem} />}
          <KitButton
            color={clientBrandColor}
            title={t('changeEmail.setEmail')}
            disabled={!isAddress(address) || address === email || Boolean(running)}
            isLoading={running === 'saving'}
            onPress={() => void sendCode(address)}
          />
        </>
      )}
    </KitDialog>
  );
}

/** Another code would not help. */
const isFinal = (error: string) => error === 'tooManyAttempts' || error === 'emailExists';
