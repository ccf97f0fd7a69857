/*
 * Serves the processor's script and pages, and turns a setup intent into a saved payment method.
 * Confirming can end in a refusal, which saves nothing, in a method saved at once, or in a method
 * that waits on the intent until the bank's question is answered by a second request. The intent
 * in the shared fixture data links these steps: its id is in each path, and it holds the waiting
 * method or the id of the saved one.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';

import type { App } from '../../accounts.ts';
import type { Fixtures } from '../../fixtures.ts';
import { readRecord, type Service, type ServiceResponse } from '../../http/service.ts';
import type { PaymentMethod } from '../payment-methods.ts';
import type { SetupIntent } from '../payments.ts';

/**
 * The page in the iframe looks up the outcome and sends it along. `refused` and `further_step`
 * change the answer to a confirm, while `toMethod` writes the other two into the method, where
 * they matter after saving.
 */
type Outcome = 'refused' | 'refuses_charges' | 'further_step' | 'unverified';

/** Cards and bank accounts to try. Any other valid number is accepted. */
const testData: Record<string, { type: string; title: string; outcome?: Outcome }> = {
  '4242424242424242': { type: 'card', title: 'Visa, accepted' },
  '5555555555554444': { type: 'card', title: 'MasterCard, accepted' },
  '378282246310005': { type: 'card', title: 'American Express, accepted' },
  '4000000000000002': { type: 'card', title: 'Refused when you add it', outcome: 'refused' },
  '4000000000000341': {
    type: 'card',
    title: 'Refused when you give',
    outcome: 'refuses_charges',
  },
  '4000002500003155': {
    type: 'card',
    title: 'The bank asks a question first',
    outcome: 'further_step',
  },
  '000123456789': { type: 'us_bank_account', title: 'Bank account, ready at once' },
  '000987654321': {
    type: 'us_bank_account',
    title: 'Bank account to be verified first',
    outcome: 'unverified',
  },
};

/**
 * The file is read on each request, so an edited page shows up without a restart. Its name is
 * relative to this module, not to the working directory.
 */
const file = (name: string, type: string) => () => ({
  headers: { 'content-type': `text/${type}; charset=utf-8` },
  body: readFileSync(new URL(name, import.meta.url), 'utf8'),
});

/**
 * Simulates the payment processor, a host outside the platform. Donors enter cards and bank accounts
 * in its iframe, which sends no full numbers. If the log of requests has one, the app has sent it.
 */
export const paymentProcessor: Service = {
  routes: {
    'GET /payment-processor/stripe.js': file('stripe.js', 'javascript'),
    'GET /payment-processor/fields': file('fields.html', 'html'),
    'GET /payment-processor/fields.js': file('fields.js', 'javascript'),
    'GET /payment-processor/further-step': file('further-step.html', 'html'),

    'GET /payment-processor/setup-intents/:id': ({ data, params }) => {
      const intent = data.find<SetupIntent>('setup-intents', params.id);
      const { title } = data.find<App>('apps', intent.app_key);
      return { body: { church: title, test_data: testData } };
    },

    'POST /payment-processor/setup-intents/:id/confirm': ({ data, params, body }) => {
      const intent = data.find<SetupIntent>('setup-intents', params.id);
      // The outcome is split off so that it isn't stored with the method.
      const { outcome, ...fields } = readRecord(body) as { outcome?: Outcome };
      if (outcome === 'refused') return refusal('Your card was declined.');
      const method = toMethod(data, intent, fields as PaymentMethod, outcome);
      if (outcome !== 'further_step') return save(data, intent, method);
      // The method stays out of the saved list here, so a donor who leaves the bank's page has
      // added nothing.
      intent.waiting_method = method;
      return { body: { furtherStep: true } };
    },

    'POST /payment-processor/setup-intents/:id/further-step': ({ data, params, body }) => {
      const intent = data.find<SetupIntent>('setup-intents', params.id);
      const method = intent.waiting_method;
      // Taken off before the answer is judged, so each waiting method gets one try: a repeated
      // request finds none and is refused.
      delete intent.waiting_method;
      return method && readRecord(body).has_passed
        ? save(data, intent, method)
        : refusal(
            'We are unable to authenticate your payment method. Please choose a different payment method and try again.',
          );
    },
  },
};

/**
 * The reason is in the body because the page in the iframe passes the body on without looking at
 * the status.
 */
const refusal = (message: string): ServiceResponse => ({
  body: { error: { type: 'card_error', message } },
});

/**
 * The browser's fields are spread first, so the id, owner and organization set here win over
 * fields of the same name. Spreading `false` adds nothing, so only an unverified account gets
 * `disabled` and a verification.
 */
function toMethod(
  data: Fixtures,
  { app_key, person }: SetupIntent,
  fields: Pick<PaymentMethod, 'type' | 'last_four' | 'exp' | 'postal_code'>,
  outcome?: Outcome,
): PaymentMethod {
  return {
    ...fields,
    id: `pm_${randomUUID()}`,
    person,
    org_key: data.find<App>('apps', app_key).org_key,
    created_at: new Date().toISOString(),
    refuses_charges: outcome === 'refuses_charges',
    ...(outcome === 'unverified' && {
      disabled: true,
      verification: { type: 'descriptor_code', answer: 'SM11AA', attempts: 3 },
    }),
  };
}

/**
 * An unverified account is saved too, but its status tells the app that the donor still has
 * something to do.
 */
function save(data: Fixtures, intent: SetupIntent, method: PaymentMethod): ServiceResponse {
  data.list<PaymentMethod>('payment-methods').push(method);
  intent.payment_method = method.id;
  const status = method.disabled ? 'requires_action' : 'succeeded';
  return { body: { setupIntent: { id: intent.id, status, payment_method: method.id } } };
}
