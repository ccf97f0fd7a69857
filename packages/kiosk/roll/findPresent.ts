import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { within } from '~/kit/utilities/within';

import { type Attendee, toAttendees } from '../attendance/attendees';
import { loadCheckIns } from '../attendance/loadCheckIns';
import type { Access } from '../search/findFamily';

/** A parent is waiting. */
const timeoutMs = 3000;

const roomsOf = ({ checkIns }: Attendee) => checkIns.map(({ _embedded }) => _embedded?.session?.id);

export const isInSeveralRooms = (attendee: Attendee) => new Set(roomsOf(attendee)).size > 1;

export interface Found {
  /** Absent if somebody has left the rooms in which this tablet shows them. */
  attendee?: Attendee;
  /** Whether they are also in a room that this tablet didn't know. */
  isElsewhere?: boolean;
  /** The time at which another tablet has checked them out. */
  leftAt?: string;
}

/**
 * Finds all check-ins of somebody that still hold, also in other rooms. If the service doesn't answer,
 * they are those that this tablet knows.
 */
export async function findPresent(known: Attendee, { token, orgKey }: Access): Promise<Found> {
  const [person, event] = [endUserIdOf(known), known._embedded?.event?.id];
  if (!person || !event) return { attendee: known };
  const load = loadCheckIns({ token, skipCaching: true }, [
    ['org_key', orgKey],
    ['event.id', event],
    ['end-user.id', person],
  ]);
  const found = await within(timeoutMs, load).catch(() => undefined);
  if (!found?.all.length) return { attendee: known };
  const attendee = toAttendees(found.filteredCheckIns).at(0);
  const isKnown = (room?: string) => roomsOf(known).includes(room);
  if (attendee && roomsOf(attendee).some(isKnown))
    return { attendee, isElsewhere: !roomsOf(attendee).every(isKnown) };
  const checkOut = found.all.findLast(({ action_type }) => action_type === 'check-out');
  return { leftAt: checkOut?.created_at };
}
