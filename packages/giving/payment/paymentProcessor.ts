import type { Stripe, StripeConstructor } from '@stripe/stripe-js';

import settings from '#settings';

import { loadOutsideScript } from '~/kit/webPage/loadOutsideScript';

/** Loads the payment processor's script before `PaymentFields` needs it. Never rejects. */
export const preloadPaymentFields = () => loadOutsideScript(settings.paymentScript).catch(() => {}); // `PaymentFields` tries again

/**
 * The processor's own npm package would load the script from its fixed address. Here it comes from
 * the settings, so that the stand-in can replace it.
 */
export async function getPaymentProcessor(publishableKey: string): Promise<Stripe> {
  await loadOutsideScript(settings.paymentScript);
  return (window as unknown as { Stripe: StripeConstructor }).Stripe(publishableKey);
}
