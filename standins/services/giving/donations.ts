import { randomUUID } from 'node:crypto';

import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { fundsOf } from './funds.ts';
import { type GiftOrder, readOrder, totalOf } from './gifts.ts';

/** A gift that was given: a record in `fixtures/donations.json`. */
export interface Donation extends Omit<GiftOrder, 'method'> {
  id: string;
  /** The number on the receipt. */
  short_id: string;
  /** As it was on the day of the gift: donors can delete a payment method. */
  instrument?: { id: string; type: string; last_four: string };
  /** Such as "Check" or "Cash". */
  instrument_type?: string;
  check_number?: string;
  memo?: string;
  donor_covered_fees?: boolean;
  auth_date: string;
  status: string;
  /** This server took the gift: it isn't from the fixtures. */
  is_new?: boolean;
}

/** Simulates the part of the donations service that takes gifts and lists them. */
export const donations: Service = {
  token: 'required',
  routes: {
    'POST /donations/v1/donations': request => {
      const { method, ...order } = readOrder(request);
      if (method.refuses_charges) throw new HttpError(402, 'your card was declined');
      const { memo, donor_covered_fees } = readRecord(request.body) as Partial<Donation>;
      const { id, type, last_four } = method;
      const donation: Donation = {
        ...order,
        id: randomUUID(),
        short_id: String(Date.now()).slice(-8),
        instrument: { id, type, last_four },
        instrument_type: type === 'ACH' ? 'ACH' : 'Card',
        memo,
        donor_covered_fees,
        auth_date: new Date().toISOString(),
        status: 'pending',
        is_new: true,
      };
      request.data.list<Donation>('donations').push(donation);
      return { status: 201, body: donationResource(request.data, donation) };
    },

    'GET /donations/v1/donations': ({ data, caller, query }) => {
      const person = findCaller(data, caller);
      const own = data
        .list<Donation>('donations')
        .filter(({ donor }) => donor.person === person.id);
      const resources = own.map(donation => donationResource(data, donation));
      return listResponse('donations', resources, toListQuery(query));
    },

    'GET /donations/v1/donations/:id': ({ data, caller, params, query }) => {
      const person = findCaller(data, caller);
      const donation = data.find<Donation>('donations', params.id);
      if (donation.donor.person !== person.id) throw new HttpError(404, 'this gift does not exist');
      return { body: embedOnly(donationResource(data, donation), query.get('include')) };
    },
  },
};

/** Some filters of the service are named differently than the fields that they compare. */
export function toListQuery(query: URLSearchParams): URLSearchParams {
  return new URLSearchParams(
    [...query].map(([name, value]) => {
      if (name === 'filter[fund.id]') return ['filter[funds.id]', value];
      if (name === 'filter[auth_date.min]') return ['filter[auth_date]', `>${value}`];
      if (name === 'filter[auth_date.max]') return ['filter[auth_date]', `<${value}`];
      return [name, value];
    }),
  );
}

function donationResource(data: Fixtures, donation: Donation) {
  const { donor, instrument, designations, app_key, ...fields } = donation;
  const { person, profile_id, first_name, last_name } = donor;
  return {
    ...fields,
    is_new: undefined, // only the ledger uses it
    designations,
    total_amount: { value: totalOf(designations), currency: 'USD' },
    created_at: donation.auth_date,
    refunded: false,
    _embedded: {
      'end-user': { id: person },
      funds: fundsOf(data, app_key, designations),
      instrument,
      profile: { id: profile_id, first_name, last_name },
    },
  };
}
