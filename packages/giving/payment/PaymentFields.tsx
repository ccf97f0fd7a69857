import { Elements, PaymentElement, useElements, useStripe } from '@stripe/react-stripe-js';
import type { Appearance } from '@stripe/stripe-js';
import { type Ref, useImperativeHandle, useState } from 'react';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { getEnvironment } from '~/kit/environment';
import { KitErrorView } from '~/kit/KitComponents';
import { LoadStatus } from '~/kit/loading/LoadStatus';
import { useLoad } from '~/kit/loading/useLoad';
import { KitColors, KitRadius } from '~/kit/tokens';

import { getPaymentProcessor } from './paymentProcessor';

/** A card or bank account that the payment processor has saved for later charges. */
export interface SetupIntent {
  id: string;
  /** The processor's id of the card or bank account. */
  payment_method: string;
}

export interface PaymentForm {
  /**
   * Saves what the donor has entered. Some banks then ask the donor for a further step, such as a
   * code. Never rejects. Without a `setupIntent` it has failed, and `error` is a text for the donor,
   * if the processor has one.
   *
   * @param returnUrl The page to which a bank's own website returns.
   */
  confirm(returnUrl: string): Promise<{ setupIntent?: SetupIntent; error?: string }>;
}

interface PaymentFieldsProps {
  /** Null until the fields are on the page. */
  ref: Ref<PaymentForm>;
  /** From `CreateSetupIntentRequest`. */
  clientSecret: string;
  /** The church's account at the processor is a test account: nothing is charged. */
  isTestAccount?: boolean;
  onReady?: () => void;
  /** Called when the donor opens "card" or "us_bank_account", and for the first type. */
  onChangeType?: (type: string) => void;
}

const appearance: Appearance = {
  theme: 'flat',
  variables: {
    colorBackground: KitColors.N50,
    fontFamily:
      "Proxima-Nova, 'helvetica neue', helvetica, arial, sans-serif,'Apple Color Emoji', 'Segoe UI Emoji', 'Segoe UI Symbol'",
    borderRadius: `${KitRadius.m}px`,
  },
  rules: { '.Label': { fontWeight: 'bold' } },
};

/**
 * The fields for a new card or bank account, in web pages. They are in an iframe of the payment
 * processor: our own code can't read what the donor enters, and gets only the processor's id for it.
 */
export function PaymentFields({ clientSecret, isTestAccount, ...props }: PaymentFieldsProps) {
  const { stripeKey, stripeTestKey } = getEnvironment();
  const publishableKey = (isTestAccount ? stripeTestKey : stripeKey) ?? '';
  const processor = useLoad(
    ['payment-processor', publishableKey],
    (_read, key) => getPaymentProcessor(key),
    { isPublic: true },
  );
  const [hasFailed, setHasFailed] = useState(false); // the script has loaded, but not the fields

  if (!processor.data) return <LoadStatus load={processor} />;
  if (hasFailed)
    return <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={() => setHasFailed(false)} />;
  return (
    <Elements key={clientSecret} stripe={processor.data} options={{ clientSecret, appearance }}>
      <Fields {...props} onFail={() => setHasFailed(true)} />
    </Elements>
  );
}

function Fields({
  ref,
  onReady,
  onChangeType,
  onFail,
}: Pick<PaymentFieldsProps, 'ref' | 'onReady' | 'onChangeType'> & { onFail: () => void }) {
  const stripe = useStripe()!;
  const elements = useElements()!;

  useImperativeHandle(ref, () => ({
    async confirm(returnUrl) {
      try {
        const { setupIntent, error } = await stripe.confirmSetup({
          elements,
          redirect: 'if_required',
          confirmParams: { return_url: returnUrl },
        });
        if (!setupIntent) return { error: error?.message };
        const { payment_method: method } = setupIntent;
        const methodId = typeof method === 'string' ? method : method?.id;
        return methodId ? { setupIntent: { ...setupIntent, payment_method: methodId } } : {};
      } catch {
        return {};
      }
    },
  }));

  return (
    <PaymentElement
      options={{
        layout: {
          type: 'accordion',
          defaultCollapsed: false,
          radios: 'never',
          spacedAccordionItems: false,
        },
      }}
      onReady={onReady}
      onChange={({ value }) => onChangeType?.(value.type)}
      onLoadError={onFail}
    />
  );
}
