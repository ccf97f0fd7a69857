/*
 * Answers requests for campaigns and pledges from the lists in the shared fixture data. A new
 * pledge is checked against its campaign and pushed to the same list that the GET route reads, so
 * it shows up in the next listing. Records are stored flat, and two functions build the nested
 * form of the API from them on each request. What a person has given so far isn't stored with the
 * pledge: it is summed from the donations when a request asks for it.
 */
import { randomUUID } from 'node:crypto';

import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { allDonations } from './charges.ts';
import { fundsOf } from './funds.ts';
import { designationsOf } from './gifts.ts';
import { toListQuery } from './list-query.ts';

/** A record in `fixtures/campaigns.json`. */
interface Campaign {
  id: string;
  app_key: string;
  title: string;
  /** Only an "active" campaign takes pledges. */
  state: string;
  /**
   * Compared as text with the `auth_date` of donations, so it needs a form that sorts by time.
   * Both the start and the end count as part of the campaign.
   */
  start_date: string;
  end_date: string;
  /** An id. */
  fund: string;
}

/** A record in `fixtures/pledges.json`. */
export interface Pledge {
  id: string;
  /** The id of the user. */
  person: string;
  /** The id of the campaign. */
  campaign: string;
  /**
   * Pledges taken here have a whole number above 0, since the POST route refuses anything else.
   */
  cents: number;
  /** This server took the pledge. */
  is_new?: boolean;
}

/** Simulates the part of the donations service that has campaigns, and what people promise to give. */
export const pledges: Service = {
  token: 'required',
  routes: {
    'GET /donations/v1/campaigns/:id': ({ data, params, query }) => {
      const campaign = data.find<Campaign>('campaigns', params.id);
      return { body: embedOnly(campaignResource(data, campaign), query.get('include')) };
    },

    'GET /donations/v1/pledges': ({ data, caller, query }) => {
      const { id } = findCaller(data, caller);
      // The sum of gifts takes a pass over the donations for each pledge, so it is made only if
      // `include` names it.
      const include = query.get('include')?.split(',') ?? [];
      const own = data
        .list<Pledge>('pledges')
        .filter(({ person }) => person === id)
        .map(pledge => pledgeResource(data, pledge, include.includes('given')));
      const embedded = include.includes('campaigns') ? 'campaign' : '';
      return listResponse('pledges', own, toListQuery(query), embedded);
    },

    'POST /donations/v1/pledges': ({ data, caller, body }) => {
      const person = findCaller(data, caller);
      const { amount, _embedded } = readRecord(body) as {
        amount?: { value: number };
        _embedded?: { campaign?: { id: string } };
      };
      const campaign = data.find<Campaign>('campaigns', _embedded?.campaign?.id);
      if (campaign.state !== 'active') throw new HttpError(422, 'this campaign takes no pledges');
      // `Number.isInteger` is false for `undefined` too, so a body without an amount gets this 422
      // and the code below can rely on one. 12.5 and 0 are refused, 1 is the smallest pledge.
      if (!Number.isInteger(amount?.value) || amount!.value <= 0)
        throw new HttpError(422, 'an amount must be in whole cents, and above 0');
      const pledge: Pledge = {
        id: randomUUID(),
        person: person.id,
        campaign: campaign.id,
        cents: amount!.value,
        is_new: true,
      };
      data.list<Pledge>('pledges').push(pledge);
      return { status: 201, body: pledgeResource(data, pledge) };
    },
  },
};

function campaignResource(data: Fixtures, { app_key, fund, ...fields }: Campaign) {
  // The helpers work with amounts per fund, so the campaign's one fund goes in with an amount of
  // 0, just to get its resource back.
  const [embedded] = fundsOf(data, app_key, designationsOf({ [fund]: 0 }));
  return { ...fields, _embedded: { fund: embedded } };
}

/**
 * The sum depends on the campaign and the person, not on the pledge: two pledges of one person to
 * one campaign show the same `gross_given`. Without `withGiven` it is `undefined`, which JSON
 * leaves out.
 */
function pledgeResource(
  data: Fixtures,
  { id, person, campaign, cents }: Pledge,
  withGiven = false,
) {
  const record = data.find<Campaign>('campaigns', campaign);
  const { title, end_date } = record;
  return {
    id,
    org_key: data.find<App>('apps', record.app_key).org_key,
    amount: { value: cents, currency: 'USD' },
    gross_given: withGiven ? { value: givenTo(data, record, person), currency: 'USD' } : undefined,
    _embedded: { 'end-user': { id: person }, campaign: { id: campaign, title, end_date } },
  };
}

/** What a user has given to the fund of a campaign while it was running. */
const givenTo = (data: Fixtures, { fund, start_date, end_date }: Campaign, person: string) =>
  allDonations(data)
    .filter(({ donor, status }) => donor.person === person && status !== 'failed')
    .filter(({ auth_date }) => auth_date >= start_date && auth_date <= end_date)
    .flatMap(({ designations }) => designations)
    .reduce((sum, { fund: id, amount }) => (id === fund ? sum + amount.value : sum), 0);
