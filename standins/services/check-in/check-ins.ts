/*
 * Keeps check-ins and check-outs as a growing list of records: a check-out is added beside its
 * check-in and ends it through the same person and label code. Reads and writes both begin with
 * the people whom the caller may see. A write builds all its records first, then looks for full
 * sessions, and only then adds them to the list, so an error on the way leaves it as it was.
 * Answers turn the flat records into resources with embedded ones.
 */
import { randomInt, randomUUID } from 'node:crypto';

import type { Fixtures } from '../fixtures.ts';
import { listResponse, type Resource } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service } from '../http/service.ts';
import type { Person } from '../people.ts';
import { profileResource } from '../profiles.ts';
import { orgOf, visiblePeople } from './church.ts';
import type { Event } from './events.ts';

/** A check-in or a check-out: a record in `fixtures/check-ins.json`. */
export interface CheckIn {
  id: string;
  action_type: 'check-in' | 'check-out';
  person: string;
  /** Who has checked the person in. */
  by: string;
  event: string;
  session: string;
  /**
   * Compared as text to tell whether a check-out is later than its check-in, which works as long
   * as the times share one ISO format.
   */
  created_at: string;
  label_code: string;
  device?: string;
  source?: string;
  override?: boolean;
}

/** The check-ins that no later check-out with the same code has ended. */
export const activeCheckIns = (all: CheckIn[]) =>
  all.filter(
    ({ action_type, person, label_code, created_at }) =>
      action_type === 'check-in' &&
      !all.some(
        other =>
          other.action_type === 'check-out' &&
          other.person === person &&
          other.label_code === label_code &&
          other.created_at > created_at,
      ),
  );

/** Who is at which event. A member sees only their own household. */
export const checkIns: Service = {
  token: 'required',
  routes: {
    'GET /check-in/v1/check-ins': request => {
      const visible = visiblePeople(request).map(({ id }) => id);
      const found = request.data
        .list<CheckIn>('check-ins')
        .filter(({ person }) => visible.includes(person))
        .map(checkIn => checkInResource(request.data, checkIn));
      return listResponse('check-ins', found, request.query, always);
    },

    /**
     * All people of a request get the same code, and check-outs that of the check-in which they end.
     * If a session is full, nobody is checked in.
     */
    'POST /check-in/v1/check-ins-multiple': request => {
      const { data, caller, body } = request;
      if (!Array.isArray(body)) throw new HttpError(400, 'This takes a list.');
      const visible = visiblePeople(request).map(({ id }) => id);
      const all = data.list<CheckIn>('check-ins');
      const code = createCode(all);
      const added = (body as NewCheckIn[]).map(({ _embedded, ...fields }): CheckIn => {
        const person = _embedded['end-user']?.id ?? '';
        if (!visible.includes(person)) throw new HttpError(404, 'There is no such person.');
        const isTheirs = (other: CheckIn) =>
          other.person === person && other.event === _embedded.event?.id;
        // The last match in the list is the one added most recently. Without a match the new code
        // is used, which no stored check-in has.
        const ended =
          fields.action_type === 'check-out' ? activeCheckIns(all).findLast(isTheirs) : undefined;
        // The order of these lines matters: a label_code in the request replaces the one above the
        // spread, while id, person, created_at and the others below it replace whatever the
        // request holds.
        return {
          label_code: ended?.label_code ?? code,
          ...fields,
          id: randomUUID(),
          person,
          by: _embedded['by-end-user']?.id ?? person,
          event: data.find<Event>('events', _embedded.event?.id).id,
          session: _embedded.session?.id ?? '',
          device: caller?.device,
          created_at: new Date().toISOString(),
        };
      });
      // The new records must not be in the list yet, or they would be counted twice.
      const errors = findFullSessions(data, added).map(id => ({
        code: 'session_full',
        detail: 'This session is full.',
        source: { pointer: id },
      }));
      if (errors.length) return { status: 400, body: { errors } };
      all.push(...added);
      return { status: 201, body: added.map(checkIn => checkInResource(data, checkIn)) };
    },

    'GET /check-in/v1/suggested-sessions': request => {
      const { data, query } = request;
      const event = data
        .list<Event>('events')
        .find(({ id }) => id === query.get('filter[event.id]'));
      const person = visiblePeople(request).find(
        ({ id }) => id === query.get('filter[end-user.id]'),
      );
      // An unknown event, or a person whom the caller may not see, gives an empty list instead of
      // an error.
      const session = event && person && suggestSession(event, person);
      return { body: { _embedded: { sessions: session ? [session] : [] } } };
    },
  },
};

/** What a kiosk sends for each person. */
interface NewCheckIn extends Pick<CheckIn, 'action_type' | 'source' | 'override'> {
  label_code?: string;
  _embedded: Partial<
    Record<'end-user' | 'by-end-user' | 'session' | 'event' | 'device', { id?: string }>
  >;
}

/** Without letters and digits that look alike. */
const letters = 'ACDEFGHJKLMNPQRTUVWXY34679';

/**
 * Draws again until no stored check-in has the code, ended ones included. With 26 characters in 4
 * places there are 456,976 codes.
 */
function createCode(checkIns: CheckIn[]): string {
  const code = Array.from({ length: 4 }, () => letters[randomInt(letters.length)]).join('');
  return checkIns.some(({ label_code }) => label_code === code) ? createCode(checkIns) : code;
}

/** The sessions that have no place for these people. Staff can let them in all the same. */
function findFullSessions(data: Fixtures, added: CheckIn[]) {
  const isNew = ({ action_type, override }: CheckIn) => action_type === 'check-in' && !override;
  const wanted = added.filter(isNew);
  return [...new Set(wanted.map(({ session }) => session))].filter(id => {
    // If nobody is to be counted, there are no sessions either and this callback does not run, so
    // the first element exists here.
    const event = data.find<Event>('events', wanted[0].event);
    // A session without a number of places, or one that the event does not have, is never full.
    const { places = Infinity } = event.sessions.find(session => session.id === id) ?? {};
    const isHere = ({ session }: CheckIn) => session === id;
    const taken = activeCheckIns(data.list<CheckIn>('check-ins').filter(isHere)).length;
    // With 10 places and 9 taken, two siblings make 11 and are refused. With 8 taken they make 10
    // and just fit.
    return taken + wanted.filter(isHere).length > places;
  });
}

/** The related records of a check-in come with it, also without an "include". */
const always = [
  ...['end-user', 'session', 'by-end-user', 'device', 'session-snapshot'],
  ...['event.repeating-event', 'profile-snapshot.household', 'by-profile-snapshot'],
].join(',');

function checkInResource(data: Fixtures, checkIn: CheckIn): Resource {
  const { person: personId, by, event: eventId, session: sessionId, device, ...fields } = checkIn;
  const person = data.find<Person>('people', personId);
  const event = data.find<Event>('events', eventId);
  const session = event.sessions.find(({ id }) => id === sessionId);
  return {
    ...fields,
    app_key: event.app_key,
    org_key: orgOf(person),
    _embedded: {
      'end-user': { id: personId },
      'by-end-user': { id: by },
      session: { id: sessionId, title: session?.title },
      event: { id: eventId, _embedded: { 'repeating-event': { id: event.series } } },
      device: device ? { id: device } : undefined,
      'profile-snapshot': profileResource(data, person),
      'by-profile-snapshot': profileResource(data, data.find('people', by)),
      'session-snapshot': { title: session?.title },
      // only for filters
      'repeating-event': { id: event.series },
    },
  } as Resource;
}

/**
 * A twelfth of 365.25 days.
 */
const monthMs = 2_629_800_000;
const grades = ['pre-k', 'k', '1st', '2nd', '3rd', '4th', '5th', '6th', '7th', '8th', '9th'];

/** The first session for the person's grade or age, or else one for everybody. */
function suggestSession({ sessions }: Event, { date_of_birth, grade, household_role }: Person) {
  // NaN stands for what is not known. No comparison with it is true, so a missing birthday, grade
  // or bound can never match.
  const months = date_of_birth ? (Date.now() - Date.parse(date_of_birth)) / monthMs : NaN;
  // Counts from pre-k as 1, so k is 2 and 1st is 3. A grade that is not in the list gives 0.
  const level = grade ? [...grades, '10th', '11th', '12th'].indexOf(grade) + 1 : NaN;
  const isChild = household_role === 'child';
  // A fit by age or by grade is enough, and the order of the sessions decides between several. The
  // upper age counts in full: with a max_age of 23, a child of 23.9 months still fits, and one of
  // 24 does not.
  return (
    sessions.find(
      ({ type, min_age = NaN, max_age = NaN, min_grade = NaN, max_grade = NaN }) =>
        isChild &&
        type === 'child' &&
        ((months >= min_age && months < max_age + 1) || (level >= min_grade && level <= max_grade)),
    ) ?? sessions.find(({ type }) => type === 'everyone')
  );
}
