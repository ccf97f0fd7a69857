import { getEnvironment } from '~/kit/environment';
import BaseService, { type GetOptions } from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';

import type { DonorAddress } from './DonorAddress';

/** A saved card or bank account. */
export interface PaymentInstrument {
  id: string;
  /** "ACH" for a bank account, or the brand of a card, such as "Visa". */
  type?: string;
  last_four: string;
  /** Only cards have it. */
  exp?: { month: number; year: number };
  postal_code?: string;
  default?: boolean;
  /** It can't be charged, such as a bank account that isn't verified yet. */
  disabled?: boolean;
  created_at: string;
  /** How to verify a bank account: with a code or two amounts from the bank statement. */
  verification?: { type: 'descriptor_code' | 'amounts' };
  _embedded?: { 'end-user'?: { first_name: string; last_name: string } };
}

interface NewSetupIntent {
  app_key: string;
  /** The reCAPTCHA token of a guest for "submit_guest_gift". */
  verification_token?: string;
  _embedded: {
    profile: {
      /** The names and the e-mail address of a guest. Empty for a signed-in donor. */
      email: string;
      first_name: string;
      last_name: string;
      _embedded: { address?: DonorAddress | null };
    };
  };
}

interface SetupIntentBody {
  client_secret?: string;
  _embedded?: {
    account?: { test_account?: boolean };
    /** The donor at the payments service. */
    profile?: { id?: string };
  };
}

interface InstrumentChange {
  exp?: { month: number; year: number };
  postal_code?: string;
  verification?: { descriptor_code: string } | { amounts: number[] };
}

type Read = Pick<GetOptions, 'token' | 'signal'> & Pick<AddressQuery, 'filters' | 'includes'>;
type Token = Pick<GetOptions, 'token'>;

/** Keeps cards and bank accounts out of the device's storage. */
const skipCaching = true;

const urlOf = (path: string) => `${getEnvironment().paymentsService}/${path}`;

const instrumentUrl = (query: AddressQuery & { id?: string }) =>
  buildUrl({ host: getEnvironment().paymentsService, resource: 'instruments', ...query });

/** The saved cards and bank accounts of donors. */
export const PaymentsService = {
  CreatePaymentIntent: ({ data, token }: Token & { data: unknown }) =>
    BaseService.Post({ url: urlOf('payment-intents'), token, data }),

  /** Asks for the permission to save a new card or bank account at the payment processor. */
  CreateSetupIntentRequest: ({ data, token }: Token & { data: NewSetupIntent }) =>
    BaseService.Post<SetupIntentBody>({ url: urlOf('setup-intents'), token, data }),

  DeleteInstrument: ({ id, token }: Token & { id: string }) =>
    BaseService.Delete({ url: instrumentUrl({ id }), token }),

  GetInstrument: ({ id, filters, includes, ...options }: Read & { id: string }) =>
    BaseService.Get<PaymentInstrument>({
      url: instrumentUrl({ id, filters, includes }),
      skipCaching,
      ...options,
    }),

  GetInstruments: ({ sort, filters, includes, ...options }: Read & { sort: string }) =>
    BaseService.Get<{ _embedded?: { instruments?: PaymentInstrument[] } }>({
      url: instrumentUrl({ queries: [['sort', sort]], filters, includes }),
      skipCaching,
      ...options,
    }),

  UpdateInstrument: ({ id, body, token }: Token & { id: string; body: InstrumentChange }) =>
    BaseService.Patch<PaymentInstrument>({ url: instrumentUrl({ id }), token, data: body }),
};
