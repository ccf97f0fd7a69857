/*
 * Collects a new payment method in three steps: it requests a setup intent from the payments
 * service, shows the processor's fields for it, and confirms them when the donor presses the
 * button. The outer component listens for payment events and turns them into a message, a
 * cancellation or a fresh form. The inner one sends such events rather than calling `onCancel`
 * itself. On success the confirmed intent goes to the caller together with the profile id that
 * came with the request.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useCaptcha } from '~/auth/captcha/GoogleCaptchaProvider';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { DialogButtons, KitButton, LoadStatus } from '~/kit/KitComponents';
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { explainFailure } from '../explainFailure';
import { useDonor } from '../hooks/useDonor';
import { useDonorToken } from '../hooks/useDonorToken';
import type { DonorData } from '../hooks/useSubmitGifts';
import { type PaymentForm, PaymentFields, type SetupIntent } from '../payment/PaymentFields';
import { sendPaymentEvent, usePaymentEvents } from '../paymentEvents';
import { buildWebRoutes } from '../Routes';
import type { DonorAddress } from '../services/DonorAddress';
import { PaymentsService } from '../services/PaymentsService';

/** A new card or bank account. `profileId` is the donor's id at the payments service. */
export type ConfirmedSetupIntent = SetupIntent & { profileId: string };

export interface AddPaymentMethodProps {
  /** The contact of a guest. */
  donorData?: DonorData;
  donorAddress?: DonorAddress | null;
  onConfirmSetupIntent(setupIntent: ConfirmedSetupIntent): void;
  onCancel(): void;
  /** Called when a guest selects a bank account. Only signed-in donors can use one. */
  onPromptToLogin?(): void;
  /** The page to which a bank's own website returns. Default: the giving page. */
  returnPath?: string;
}

/** The form for a new card or bank account. Its fields belong to the payment processor. */
export function AddPaymentMethod(props: AddPaymentMethodProps) {
  const { dispatchEvent } = useShellContext();
  const { t } = useTranslation('giving');
  // Serves as the key of the form below. Going from 1 to 2 makes React discard the form with its
  // state and mount a new one, which then requests another setup intent.
  const [attempt, setAttempt] = useState(1);
  usePaymentEvents({
    'unable-to-add-payment-method': message =>
      dispatchEvent({
        type: 'SET_SNACKBAR_MESSAGE',
        payload: message || t('errorUnableToAddPaymentMethod'),
      }),
    'confirm-setup-canceled': props.onCancel,
    'confirm-setup-reset': () => setAttempt(attempt + 1),
  });
  return <QnPaymentElements key={attempt} {...props} />;
}

/** Requests a "setup intent" of the payment processor, which the form needs. */
function useSetupIntent({
  donorData,
  donorAddress,
}: Pick<AddPaymentMethodProps, 'donorData' | 'donorAddress'>) {
  const { t } = useTranslation('giving');
  const { app } = useShellContext();
  const getToken = useDonorToken();
  const { isSignedIn } = useDonor();
  const { fetchCaptcha } = useCaptcha();
  // The initialiser runs once per mount, so the id stays the same across renders and changes only
  // when the form is mounted anew.
  const [formId] = useState(() => Math.random()); // each form needs a setup intent of its own

  // The key leaves out the contact and the address, so a change of these while the form is open
  // does not by itself ask for another intent under a new key.
  return useLoad(
    ['setup-intent', formId],
    async () => {
      // Only guests go through the captcha. For signed-in donors it stays undefined, and the
      // spread below then leaves `verification_token` out of the request.
      const captcha = isSignedIn ? undefined : await fetchCaptcha('submit_guest_gift');
      const response = await PaymentsService.CreateSetupIntentRequest({
        token: await getToken(),
        data: {
          app_key: app.appKey,
          ...(captcha && { verification_token: captcha }),
          _embedded: {
            profile: {
              email: donorData?.email ?? '',
              last_name: donorData?.lastName ?? '',
              first_name: donorData?.firstName ?? '',
              _embedded: { address: donorAddress },
            },
          },
        },
      });
      // The reason goes to the snackbar through the event, besides the error state of the load
      // that the form shows in place of its fields.
      if (response.ok === false)
        sendPaymentEvent('unable-to-add-payment-method', explainFailure(response, t));
      const { client_secret: clientSecret, _embedded } = bodyOf(response) ?? {};
      // The fields cannot work without the secret, so a response that lacks it counts as a failed
      // load.
      if (!clientSecret) throw new LoadError({ status: 0, data: null });
      return {
        clientSecret,
        isTestAccount: _embedded?.account?.test_account,
        profileId: _embedded?.profile?.id ?? '',
      };
    },
    { keepsLast: false },
  );
}

function QnPaymentElements({
  donorData,
  donorAddress,
  onConfirmSetupIntent,
  onPromptToLogin,
  returnPath,
}: AddPaymentMethodProps) {
  const { t } = useTranslation(['giving', 'common']);
  const { url } = useShellContext();
  const { isSignedIn } = useDonor();
  const setupIntent = useSetupIntent({ donorData, donorAddress });
  // React clears this ref when the fields unmount. `add` relies on that to notice a closed form.
  const form = useRef<PaymentForm>(null);
  const { running, run } = useOneAtATime<'add'>();

  // Confirms the fields and reports the outcome. The return address is the host joined directly to
  // the path, with no slash added between them.
  async function add(profileId: string) {
    const returnUrl = url.host + (returnPath ?? buildWebRoutes(url.customPath).main);
    const result = await form.current?.confirm(returnUrl);
    // The second check comes after the wait, because the donor can close the form while the
    // processor is still working. Without it the caller would receive a payment method from a
    // dialog that is gone.
    if (!result || !form.current) return; // not ready yet, or closed in the meantime
    if (result.setupIntent) onConfirmSetupIntent({ ...result.setupIntent, profileId });
    else sendPaymentEvent('unable-to-add-payment-method', result.error);
  }

  // The event reaches `onCancel` through the listener in `AddPaymentMethod`, so this form has to
  // be rendered below that component.
  const cancel = () => sendPaymentEvent('confirm-setup-canceled');

  // Cancel is offered here too, so that a donor can leave while the intent loads or after it has
  // failed.
  if (!setupIntent.data) {
    return (
      <>
        <LoadStatus load={setupIntent} />
        <KitButton secondary title={t('common:buttonTitleCancel')} onPress={cancel} />
      </>
    );
  }
  // `profileId` is kept out of the props for the fields and is joined to the result once they are
  // confirmed.
  const { profileId, ...fields } = setupIntent.data;
  return (
    <>
      <PaymentFields
        ref={form}
        {...fields}
        onChangeType={type => {
          // Choosing the type already prompts the guest, before any bank details are confirmed.
          if (type === 'us_bank_account' && !isSignedIn) onPromptToLogin?.();
        }}
      />
      <DialogButtons
        confirmTitle={t('add')}
        testID="addPaymentMethod"
        isLoading={running === 'add'}
        onCancel={cancel}
        onConfirm={() => void run('add', () => add(profileId))}
      />
    </>
  );
}
