/*
 * Loads what a pass refers to and decides whether its event can be used at this kiosk. Missing
 * data comes back as undefined, while other failures reject, so that the caller can tell a wrong
 * pass from an outage.
 */
import type { PreCheckPass } from '~/checkIn/preCheckPass';
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import { jsonOf } from '~/kit/loading/jsonOf';
import { isNotFound } from '~/kit/utilities/failures';
import type { KioskConfig } from '~/service/CheckInService';
import { type CheckInEvent, EventsService } from '~/service/EventsService';
import { PeopleService } from '~/service/PeopleService';

import type { KioskRead } from '../withKioskToken';

/** What the service doesn't know is missing. Any other failure is one. */
async function ifFound<Data>(load: Promise<Data>) {
  try {
    // The await is needed: if the promise were returned as it is, its rejection would bypass the
    // catch.
    return await load;
  } catch (error) {
    if (error instanceof LoadError && isNotFound(error.failure)) return undefined;
    throw error;
  }
}

/** The event and the household of a pass. Rejects if a service can't tell. */
export async function findPassData(read: KioskRead, pass: PreCheckPass, orgKey: string) {
  // Both load at the same time. One that isn't found doesn't stop the other, but any other failure
  // rejects the whole.
  const [event, household] = await Promise.all([
    ifFound(loadEvent(read, pass['event.id'])),
    ifFound(loadHousehold(read, pass, orgKey)),
  ]);
  return { event, household };
}

async function loadEvent(read: KioskRead, id: string) {
  const response = await EventsService.GetEvents({
    ...read,
    filters: [['id', id]],
    includes: ['sessions'],
  });
  return jsonOf(response)._embedded?.events?.[0];
}

async function loadHousehold(read: KioskRead, pass: PreCheckPass, orgKey: string) {
  // The search by person runs only if the pass names no household.
  const id = pass['household.id'] ?? (await findHouseholdId(read, pass, orgKey));
  return id
    ? jsonOf(
        await PeopleService.GetHousehold({ ...read, id, includes: ['members', 'guest-profiles'] }),
      )
    : undefined;
}

/** Older passes name only people. */
async function findHouseholdId(read: KioskRead, { selections }: PreCheckPass, orgKey: string) {
  // The first selection stands for the whole pass. Without one there is no request, and no
  // household.
  const person = selections.at(0)?.['end-user.id'];
  if (!person) return undefined;
  const response = await PeopleService.GetProfiles({
    ...read,
    filters: [
      ['org_key', orgKey],
      ['end-user.id', person],
    ],
  });
  return bodyOf(response)?._embedded?.profiles?.[0]?._embedded?.household?.id;
}

/** Whether people can check in to an event at this kiosk now. */
export function isAvailable({ _embedded }: CheckInEvent, config?: KioskConfig) {
  const endsAt = _embedded?.sessions?.[0]?.check_in_end_at;
  const calendars = config?._embedded?.calendars ?? [];
  const isOnCalendar = _embedded?.calendars?.some(one => calendars.some(({ id }) => id === one.id));
  // Without an end, Date.parse gives NaN, and the comparison is false: the event isn't available.
  // A kiosk without calendars takes events of any calendar; one with calendars needs at least one
  // in common.
  return Date.parse(endsAt ?? '') >= Date.now() && (!calendars.length || Boolean(isOnCalendar));
}
