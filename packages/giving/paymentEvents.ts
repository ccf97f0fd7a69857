import { useEffect, useEffectEvent } from 'react';

import { hostPlatform } from '~/kit/host';

/** Events of the payment form. The website around it can listen to them and send them, too. */
interface PaymentEvents {
  /** The detail is a message for the donor, if there is one. */
  'unable-to-add-payment-method'(message?: string | null): void;
  'confirm-setup-canceled'(): void;
  /** Starts the form again from the beginning. */
  'confirm-setup-reset'(): void;
}

export function sendPaymentEvent(name: keyof PaymentEvents, detail?: string) {
  if (hostPlatform !== 'web') return;
  window.dispatchEvent(new CustomEvent(name, { detail, bubbles: true, composed: true }));
}

export function usePaymentEvents(handlers: PaymentEvents) {
  const handle = useEffectEvent((event: Event) =>
    handlers[event.type as keyof PaymentEvents]((event as CustomEvent).detail),
  );
  useEffect(() => {
    if (hostPlatform !== 'web') return;
    const names = [
      'unable-to-add-payment-method',
      'confirm-setup-canceled',
      'confirm-setup-reset',
    ] satisfies (keyof PaymentEvents)[];
    const listener = (event: Event) => handle(event);
    for (const name of names) window.addEventListener(name, listener);
    return () => {
      for (const name of names) window.removeEventListener(name, listener);
    };
  }, []);
}
