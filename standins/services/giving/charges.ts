import { randomUUID } from 'node:crypto';

import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import type { Person } from '../people.ts';
import { designationsOf, donorOf, type FundAmounts, type GiftOrder } from './gifts.ts';
import type { PaymentMethod } from './payment-methods.ts';

/** A gift that was given, or that failed. New ones are in the data under `donations`. */
export interface Donation extends Omit<GiftOrder, 'method'> {
  id: string;
  /** The number on the receipt. */
  short_id: string;
  /** As it was on the day of the gift: donors can delete a payment method. */
  instrument?: { id: string; type: string; last_four: string };
  /** Such as "Check" or "Cash". */
  instrument_type: string;
  instrument_description?: string;
  check_number?: string;
  memo?: string;
  donor_covered_fees?: boolean;
  auth_date: string;
  status: string;
}

/** Gifts of earlier years: a record in `fixtures/giving-history.json`. */
interface PastGifts extends Partial<Omit<Donation, 'donor'>> {
  id: string;
  /** The id of the user. */
  person: string;
  app_key: string;
  funds: FundAmounts;
  /** The date of the last of these gifts. */
  latest: string;
  /** The gift was given so many times, and so often. Default: once. */
  times?: number;
  every_days?: number;
}

export const newDonations = (data: Fixtures) => data.list<Donation>('donations');

/** All gifts, also those of earlier years. */
export const allDonations = (data: Fixtures) => [
  ...data
    .list<PastGifts>('giving-history')
    .flatMap(gifts => expand(data, gifts))
    .map((gift, index) => ({ ...gift, short_id: `${10_000_000 + index}` })),
  ...newDonations(data),
];

function expand(data: Fixtures, gifts: PastGifts): Omit<Donation, 'short_id'>[] {
  const { person, funds, latest, times = 1, every_days = 0, ...fields } = gifts;
  return Array.from({ length: times }, (_, index) => ({
    instrument_type: typeOf(gifts.instrument),
    status: 'paid',
    ...fields,
    id: `${gifts.id}-${index + 1}`,
    org_key: data.find<App>('apps', gifts.app_key).org_key,
    donor: donorOf(data.find<Person>('people', person)),
    designations: designationsOf(funds),
    auth_date: new Date(Date.parse(latest) - index * every_days * 86_400_000).toISOString(),
  }));
}

const typeOf = (method?: { type: string }) => (method?.type === 'ACH' ? 'ACH' : 'Card');

const instrumentOf = ({ id, type, last_four }: PaymentMethod) => ({ id, type, last_four });

interface Charge extends Omit<GiftOrder, 'method'> {
  /** Missing if the donor has deleted it. Then the gift fails. */
  method?: PaymentMethod;
  memo?: string;
  donor_covered_fees?: boolean;
}

/** Charges a payment method. The gift has the status "failed" if that isn't possible. */
export function charge(data: Fixtures, { method, ...gift }: Charge): Donation {
  const canCharge = method && !method.disabled && !method.refuses_charges;
  const donation: Donation = {
    ...gift,
    id: randomUUID(),
    short_id: String(Date.now()).slice(-8),
    instrument: method && instrumentOf(method),
    instrument_type: typeOf(method),
    auth_date: new Date().toISOString(),
    status: canCharge ? 'pending' : 'failed',
  };
  newDonations(data).push(donation);
  return donation;
}
