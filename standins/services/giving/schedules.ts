/*
 * Takes, lists, changes and cancels scheduled gifts, and charges those that are due. No timer runs
 * here: looking up a person's gifts first charges the due gifts of all donors, so reading brings
 * the data up to date. The next date of a gift comes from its recurrence rule, counted from the
 * start of today in the church's time zone. Samples are converted in place in the shared list, so
 * code that needs full records must get them through `allSchedules`.
 */
import { randomUUID } from 'node:crypto';

import rrule from 'rrule';

import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller, type Person } from '../people.ts';
import { charge } from './charges.ts';
import { fundsOf, terminalOf } from './funds.ts';
import {
  checkDesignations,
  type Designation,
  designationsOf,
  donorOf,
  findOwnMethod,
  type FundAmounts,
  readOrder,
  totalOf,
} from './gifts.ts';
import { toListQuery } from './list-query.ts';
import type { PaymentMethod } from './payment-methods.ts';
import { rates } from './rates.ts';

/** A scheduled gift: a record in `fixtures/recurring-donations.json`. */
export interface Schedule {
  id: string;
  /** The id of the user. */
  person: string;
  app_key: string;
  designations: Designation[];
  /** The id of the payment method. */
  method: string;
  /**
   * Two lines: `DTSTART` with the start, then `RRULE:` with the rule. `nextDateOf` refuses other
   * forms.
   */
  recurrence_rule: string;
  /**
   * The gift is due once this lies before the start of today. Charging moves it on.
   */
  next_process_at: string;
  last_processed_at?: string;
  created_at: string;
  /**
   * If set, the designations include the fee, and the amount in the answer is what remains without
   * it.
   */
  donor_covered_fee?: boolean;
  donor_memo?: string;
  /** This server took or changed the schedule. */
  is_new?: boolean;
}

/** Fixtures have a shorter form, since their dates depend on today. */
interface SampleSchedule extends Omit<Schedule, 'designations' | 'recurrence_rule'> {
  funds: FundAmounts;
  start: string;
  /** Without the start. */
  rule: string;
  /**
   * Without it, the start is written in UTC.
   */
  time_zone?: string;
}

/**
 * Changes the shared list itself and not a copy, because callers add to it, remove from it and
 * edit its records. Only a sample has `funds`, so a converted gift is left alone by later calls.
 */
export function allSchedules(data: Fixtures): Schedule[] {
  const list = data.list<Schedule | SampleSchedule>('recurring-donations');
  list.forEach((schedule, index) => {
    if ('funds' in schedule) list[index] = fromSample(data, schedule);
  });
  return list as Schedule[];
}

function fromSample(data: Fixtures, sample: SampleSchedule): Schedule {
  const { funds, start, rule, time_zone, ...fields } = sample;
  // "2030-05-01T09:00:00.000Z" becomes "20300501T090000Z", the form that `DTSTART` takes.
  const date = new Date(start).toISOString().replace(/[-:]|\.\d+/g, '');
  // With a time zone the "Z" goes and the digits stay, so 09:00 in UTC is then read as 09:00 in
  // that zone.
  const zoned = time_zone ? `;TZID=${time_zone}:${date.replace('Z', '')}` : `:${date}`;
  const recurrence_rule = `DTSTART${zoned}\nRRULE:${rule}`;
  return {
    ...fields,
    designations: designationsOf(funds),
    recurrence_rule,
    next_process_at: fields.next_process_at ?? nextDateOf(data, sample.app_key, recurrence_rule),
  };
}

/** Simulates the part of the donations service that keeps scheduled gifts. */
export const schedules: Service = {
  token: 'required',
  routes: {
    'POST /donations/v1/recurring-donations': request => {
      const { data, caller } = request;
      const person = findCaller(data, caller);
      const { method, app_key, designations } = readOrder(request);
      const {
        recurrence_rule = '',
        donor_covered_fee,
        donor_memo,
      } = readRecord(request.body) as Partial<Schedule>;
      // `nextDateOf` throws for a missing or finished rule, which happens before the push, so such
      // a gift isn't kept.
      const schedule: Schedule = {
        app_key,
        designations,
        recurrence_rule,
        donor_covered_fee,
        donor_memo,
        id: randomUUID(),
        person: person.id,
        method: method.id,
        next_process_at: nextDateOf(data, app_key, recurrence_rule),
        created_at: new Date().toISOString(),
        is_new: true,
      };
      allSchedules(data).push(schedule);
      return { status: 201, body: scheduleResource(data, schedule) };
    },

    'GET /donations/v1/recurring-donations': request =>
      listResponse(
        'recurring-donations',
        ownSchedules(request).map(schedule => scheduleResource(request.data, schedule)),
        toListQuery(request.query),
        embedded,
      ),

    'GET /donations/v1/recurring-donations/:id': request => respond(request, findOwn(request)),

    'PATCH /donations/v1/recurring-donations/:id': request => {
      const schedule = findOwn(request);
      // The changes are read in full before any is assigned, so a refused request leaves the gift
      // as it was.
      Object.assign(schedule, readChanges(request, schedule), { is_new: true });
      return respond(request, schedule);
    },

    'DELETE /donations/v1/recurring-donations/:id': request => {
      const all = allSchedules(request.data);
      // `findOwn` charges due gifts first, so cancelling doesn't avoid a charge whose day has
      // already passed.
      all.splice(all.indexOf(findOwn(request)), 1);
      return { status: 204 };
    },
  },
};

/**
 * Embedded in the list, and in a single gift if the request has no `include`.
 */
const embedded = 'fund,payment-source';

function ownSchedules({ data, caller }: ServiceRequest): Schedule[] {
  const { id } = findCaller(data, caller);
  chargeDueGifts(data);
  return allSchedules(data).filter(({ person }) => person === id);
}

/**
 * A gift of another person gets the same 404 as an unknown id, since the search covers only the
 * caller's own.
 */
function findOwn(request: ServiceRequest): Schedule {
  const schedule = ownSchedules(request).find(({ id }) => id === request.params.id);
  if (!schedule) throw new HttpError(404, 'this scheduled gift does not exist');
  return schedule;
}

/**
 * Only the fields named here can change, so a `person` or `app_key` in the body has no effect. A
 * `next_process_at` in the body wins over the date computed from a new rule.
 */
function readChanges({ data, caller, body }: ServiceRequest, schedule: Schedule) {
  const { designations, recurrence_rule, next_process_at, _embedded, ...rest } = readRecord(
    body,
  ) as Partial<Schedule> & { _embedded?: { 'payment-source'?: { id: string } } };
  const methodId = _embedded?.['payment-source']?.id;
  const { org_key } = data.find<App>('apps', schedule.app_key);
  const changes: Partial<Schedule> = {
    designations:
      designations && checkDesignations(terminalOf(data, schedule.app_key)!, designations),
    method: methodId && findOwnMethod(data, findCaller(data, caller), org_key, methodId).id,
    recurrence_rule,
    next_process_at:
      next_process_at ?? (recurrence_rule && nextDateOf(data, schedule.app_key, recurrence_rule)),
    donor_covered_fee: rest.donor_covered_fee,
    donor_memo: rest.donor_memo,
  };
  // A field that wasn't sent would overwrite the stored value with `undefined`. `false` has to
  // stay, because it turns off the covered fee.
  return Object.fromEntries(Object.entries(changes).filter(([, value]) => value !== undefined));
}

/** In the church's time zone: in an American evening, the next day has begun in UTC. */
function startOfToday(data: Fixtures, appKey: string): Date {
  const { name: timeZone } = data.find<App>('apps', appKey).timezone;
  const now = new Date();
  // The British format has 24 hours, so the parts can be used as numbers. At 20:15:30 in the
  // church's zone, 72930 seconds are taken off the current time, which gives its midnight.
  const time = now.toLocaleTimeString('en-GB', { timeZone });
  const [hours, minutes, seconds] = time.split(':').map(Number);
  return new Date(now.setMilliseconds(0) - ((hours * 60 + minutes) * 60 + seconds) * 1000);
}

/** The first date of a rule from today. */
function nextDateOf(data: Fixtures, appKey: string, rule: string): string {
  if (!/^DTSTART\S*\nRRULE:/.test(rule)) throw new HttpError(422, 'this gift has no schedule');
  // `true` lets a date exactly at midnight count. Since the search begins at the start of the day,
  // a gift set for this morning is still found in the evening.
  const date = rrule.rrulestr(rule).after(startOfToday(data, appKey), true);
  // A rule with a last date or a fixed count runs out, and then there is no date.
  if (!date) throw new HttpError(422, 'this schedule has no date left');
  return date.toISOString();
}

/**
 * Charges the gifts whose day has passed, once each. To see it, set the `next_process_at` of a
 * scheduled gift to "now-1d". A gift whose payment method is gone fails.
 */
export function chargeDueGifts(data: Fixtures): void {
  for (const schedule of allSchedules(data)) {
    const { app_key, designations, donor_memo: memo, donor_covered_fee } = schedule;
    // A gift dated today isn't due yet; it is charged by the first lookup after the day has ended.
    if (new Date(schedule.next_process_at) >= startOfToday(data, app_key)) continue;
    charge(data, {
      app_key,
      designations,
      memo,
      donor_covered_fees: donor_covered_fee,
      org_key: data.find<App>('apps', app_key).org_key,
      donor: donorOf(data.find<Person>('people', schedule.person)),
      method: methodOf(data, schedule),
    });
    schedule.last_processed_at = schedule.next_process_at;
    // The new date is today or later, which keeps the next lookup from charging again. Missed
    // dates are skipped: a weekly gift that is three weeks late is charged once.
    schedule.next_process_at = nextDateOf(data, app_key, schedule.recurrence_rule);
  }
}

/**
 * `undefined` once the donor has deleted the payment method, because deleting it doesn't touch the
 * schedules.
 */
export const methodOf = (data: Fixtures, schedule: Schedule) =>
  data.list<PaymentMethod>('payment-methods').find(({ id }) => id === schedule.method);

const respond = ({ data, query }: ServiceRequest, schedule: Schedule) => ({
  body: embedOnly(scheduleResource(data, schedule), query.get('include') ?? embedded),
});

/** The gift without the fee that the donor covers. */
function netAmountOf(data: Fixtures, schedule: Schedule): number {
  const total = totalOf(schedule.designations);
  if (!schedule.donor_covered_fee) return total;
  const rate = methodOf(data, schedule)?.type === 'ACH' ? rates.ach : rates.card;
  // For 10330 cents by card, 2.9 percent and 30 cents go off: 10030.43 - 30 = 10000.43, rounded to
  // 10000. A gift whose method is gone is counted at the card rate.
  return Math.round(total * (1 - rate.percent_fee / 100) - rate.flat_fee);
}

/**
 * The ids of the person and the method move into `_embedded`. There, `fund` is the first of the
 * `funds`, so a gift split over several funds is complete only in the list.
 */
function scheduleResource(data: Fixtures, schedule: Schedule) {
  const { person, method, ...fields } = schedule;
  const funds = fundsOf(data, schedule.app_key, schedule.designations);
  return {
    ...fields,
    is_new: undefined, // only the ledger uses it
    amount: netAmountOf(data, schedule),
    currency: 'USD',
    scheduled: true,
    status: 'active',
    _embedded: {
      'end-user': { id: person },
      fund: funds[0],
      funds,
      paysource: { id: method },
      'payment-source': { id: method },
    },
  };
}
