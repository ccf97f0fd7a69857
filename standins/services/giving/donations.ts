/*
 * Takes single gifts and shows donors what they have given. A new gift is checked by `readOrder`,
 * stored by `charge` and shaped by `donationResource`, which also shapes the gifts that are read.
 * Reading isn't passive: scheduled gifts that are due are charged first, so a GET can add
 * donations.
 */
import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { allDonations, charge, type Donation } from './charges.ts';
import { fundsOf } from './funds.ts';
import { readOrder, totalOf } from './gifts.ts';
import { toListQuery } from './list-query.ts';
import { chargeDueGifts } from './schedules.ts';

/** Simulates the part of the donations service that takes gifts and lists them. */
export const donations: Service = {
  token: 'required',
  routes: {
    'POST /donations/v1/donations': request => {
      // Throws before anything is stored, so a gift that fails these checks leaves no donation.
      const order = readOrder(request);
      // Must come before `charge`, which would store the gift with the status "failed" and return
      // it normally.
      if (order.method.refuses_charges) throw new HttpError(402, 'your card was declined');
      // `readOrder` doesn't return these two fields, so they are taken from the body as they are.
      const { memo, donor_covered_fees } = readRecord(request.body) as Partial<Donation>;
      const donation = charge(request.data, { ...order, memo, donor_covered_fees });
      return { status: 201, body: donationResource(request.data, donation) };
    },

    'GET /donations/v1/donations': request =>
      listResponse('donations', ownDonations(request), toListQuery(request.query)),

    'GET /donations/v1/donations/:id': request => {
      // Searches the caller's gifts only, so the id of another donor's gift gives the same 404 as
      // an unknown id.
      const donation = ownDonations(request).find(({ id }) => id === request.params.id);
      if (!donation) throw new HttpError(404, 'this gift does not exist');
      return { body: embedOnly(donation, request.query.get('include')) };
    },
  },
};

/**
 * Due gifts must be charged before `allDonations` copies the list, or they would be missing from
 * this answer. Guests' gifts have no `donor.person` and so match no user.
 */
function ownDonations({ data, caller }: ServiceRequest) {
  const person = findCaller(data, caller);
  chargeDueGifts(data);
  return allDonations(data)
    .filter(({ donor }) => donor.person === person.id)
    .map(donation => donationResource(data, donation));
}

/**
 * Moves the donor and the instrument to `_embedded` and leaves out `app_key`; other fields pass
 * through. Designations of 2000 and 550 give a total of 2550.
 */
function donationResource(data: Fixtures, donation: Donation) {
  const { donor, instrument, designations, app_key, ...fields } = donation;
  const { person, profile_id, first_name, last_name } = donor;
  return {
    ...fields,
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
