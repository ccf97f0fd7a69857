import { randomUUID } from 'node:crypto';

import { embedOnly, listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller, type Person } from '../people.ts';
import { checkGuestToken } from '../sign-in/recaptcha.ts';
import {
  instrumentResource,
  methodsOf,
  type PaymentMethod,
  updateMethod,
} from './payment-methods.ts';

/** The permission to save one payment method. The payment processor confirms it. */
export interface SetupIntent {
  /** The client secret. */
  id: string;
  app_key: string;
  /** The id of the user. A guest has none. */
  person?: string;
  /** The donor at the payments service. A guest's gift must name it. */
  profile_id: string;
  /** The card or bank account, once the donor has entered it. */
  payment_method?: string;
  /** The bank still has a question. */
  waiting_method?: PaymentMethod;
}

/** Simulates the payments service: the saved cards and bank accounts of donors. */
export const payments: Service = {
  token: 'required',
  routes: {
    'POST /payments/v1/setup-intents': ({ body, data, caller }) => {
      const { app_key } = readRecord(body);
      const person = caller?.sub ? data.find<Person>('people', caller.sub) : undefined;
      if (!person) checkGuestToken(data, body);
      const intent: SetupIntent = {
        id: `seti_${randomUUID()}`,
        app_key: String(app_key),
        person: person?.id,
        profile_id: person?.profile_id ?? `guest-${randomUUID()}`,
      };
      data.list<SetupIntent>('setup-intents').push(intent);
      return {
        status: 201,
        body: {
          client_secret: intent.id,
          _embedded: { account: { test_account: true }, profile: { id: intent.profile_id } },
        },
      };
    },

    'GET /payments/v1/instruments': ({ data, caller, query }) => {
      const own = methodsOf(data, findCaller(data, caller));
      const resources = own.map(method => instrumentResource(data, method));
      return listResponse('instruments', resources, query);
    },

    'GET /payments/v1/instruments/:id': request => respond(request, findMethod(request)),

    'PATCH /payments/v1/instruments/:id': request => {
      const method = findMethod(request);
      updateMethod(method, readRecord(request.body));
      return respond(request, method);
    },

    'DELETE /payments/v1/instruments/:id': request => {
      const all = request.data.list<PaymentMethod>('payment-methods');
      all.splice(all.indexOf(findMethod(request)), 1);
      return { status: 204 };
    },
  },
};

const respond = ({ data, query }: ServiceRequest, method: PaymentMethod) => ({
  body: embedOnly(instrumentResource(data, method), query.get('include')),
});

function findMethod({ data, caller, params }: ServiceRequest): PaymentMethod {
  const method = methodsOf(data, findCaller(data, caller)).find(({ id }) => id === params.id);
  if (!method) throw new HttpError(404, 'this payment method does not exist');
  return method;
}
