import { randomUUID } from 'node:crypto';

import rrule from 'rrule';

import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { toListQuery } from './donations.ts';
import { fundsOf } from './funds.ts';
import { checkDesignations, findOwnMethod, type GiftOrder, readOrder, totalOf } from './gifts.ts';
import type { Terminal } from './terminals.ts';

/** A scheduled gift: a record in `fixtures/recurring-donations.json`. */
export interface Schedule extends Omit<GiftOrder, 'method'> {
  id: string;
  /** The id of the payment method. */
  method: string;
  recurrence_rule: string;
  next_process_at: string;
  last_processed_at?: string;
  created_at: string;
  donor_covered_fee?: boolean;
  donor_memo?: string;
  /** This server took or changed the schedule. */
  is_new?: boolean;
}

const all = (data: Fixtures) => data.list<Schedule>('recurring-donations');

/** Simulates the part of the donations service that keeps scheduled gifts. It never charges them. */
export const schedules: Service = {
  token: 'required',
  routes: {
    'POST /donations/v1/recurring-donations': request => {
      findCaller(request.data, request.caller);
      const { method, ...order } = readOrder(request);
      const { recurrence_rule, donor_covered_fee, donor_memo } = readRecord(
        request.body,
      ) as Partial<Schedule>;
      const schedule: Schedule = {
        ...order,
        id: randomUUID(),
        method: method.id,
        recurrence_rule: recurrence_rule ?? '',
        next_process_at: nextDateOf(recurrence_rule),
        created_at: new Date().toISOString(),
        donor_covered_fee,
        donor_memo,
        is_new: true,
      };
      all(request.data).push(schedule);
      return { status: 201, body: scheduleResource(request.data, schedule) };
    },

    'GET /donations/v1/recurring-donations': ({ data, caller, query }) => {
      const person = findCaller(data, caller);
      const own = all(data).filter(({ donor }) => donor.person === person.id);
      const resources = own.map(schedule => scheduleResource(data, schedule));
      return listResponse(
        'recurring-donations',
        resources,
        toListQuery(query),
        'fund,payment-source',
      );
    },

    'GET /donations/v1/recurring-donations/:id': request => respond(request, findOwn(request)),

    'PATCH /donations/v1/recurring-donations/:id': request => {
      const schedule = findOwn(request);
      Object.assign(schedule, readChanges(request, schedule), { is_new: true });
      return respond(request, schedule);
    },

    'DELETE /donations/v1/recurring-donations/:id': request => {
      all(request.data).splice(all(request.data).indexOf(findOwn(request)), 1);
      return { status: 204 };
    },
  },
};

function findOwn({ data, caller, params }: ServiceRequest): Schedule {
  const person = findCaller(data, caller);
  const schedule = all(data).find(
    ({ id, donor }) => id === params.id && donor.person === person.id,
  );
  if (!schedule) throw new HttpError(404, 'this scheduled gift does not exist');
  return schedule;
}

function readChanges({ data, caller, body }: ServiceRequest, schedule: Schedule) {
  const {
    designations,
    recurrence_rule,
    next_process_at,
    donor_covered_fee,
    donor_memo,
    _embedded,
  } = readRecord(body) as Partial<Schedule> & { _embedded?: { 'payment-source'?: { id: string } } };
  const terminal = data
    .list<Terminal>('donation-terminals')
    .find(({ short_code }) => short_code === schedule.app_key)!;
  const methodId = _embedded?.['payment-source']?.id;
  const changes: Partial<Schedule> = {
    designations: designations && checkDesignations(terminal, designations),
    method: methodId && findOwnMethod(data, findCaller(data, caller), methodId).id,
    recurrence_rule,
    next_process_at: next_process_at ?? (recurrence_rule && nextDateOf(recurrence_rule)),
    donor_covered_fee,
    donor_memo,
  };
  return Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined));
}

/** The first date of a rule from today. */
function nextDateOf(rule = ''): string {
  const today = new Date();
  today.setUTCHours(0, 0, 0, 0);
  if (!/^DTSTART\S*\nRRULE:/.test(rule)) throw new HttpError(422, 'this gift has no schedule');
  const date = rrule.rrulestr(rule).after(today, true);
  if (!date) throw new HttpError(422, 'this schedule has no date left');
  return date.toISOString();
}

const respond = ({ data, query }: ServiceRequest, schedule: Schedule) => ({
  body: embedOnly(scheduleResource(data, schedule), query.get('include') ?? 'fund,payment-source'),
});

function scheduleResource(data: Fixtures, schedule: Schedule) {
  const { donor, method, designations, ...fields } = schedule;
  const funds = fundsOf(data, schedule.app_key, designations);
  return {
    ...fields,
    is_new: undefined, // only the ledger uses it
    amount: totalOf(designations),
    currency: 'USD',
    designations,
    scheduled: true,
    status: 'active',
    _embedded: {
      'end-user': { id: donor.person },
      fund: funds[0],
      funds,
      paysource: { id: method },
      'payment-source': { id: method },
    },
  };
}
