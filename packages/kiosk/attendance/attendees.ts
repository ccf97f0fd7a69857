import { endUserIdOf } from '~/checkIn/endUserIdOf';
import type { CheckIn } from '~/service/CheckInService';

/**
 * Somebody at an event: their newest check-in, and all that still hold. When a network is bad, two tablets
 * can check the same child in.
 */
export interface Attendee extends CheckIn {
  /** The person's own id. It stays the same when there is a newer check-in. */
  id: string;
  /** Oldest first. */
  checkIns: CheckIn[];
}

/** Takes the check-ins, oldest first. Those that name nobody stay apart: each may be another child. */
export function toAttendees(checkIns: CheckIn[]): Attendee[] {
  const people = new Map<string, CheckIn[]>();
  for (const checkIn of checkIns) {
    const id = endUserIdOf(checkIn) ?? checkIn.id;
    people.set(id, [...(people.get(id) ?? []), checkIn]);
  }
  return Array.from(people, ([id, checkIns]) => ({ ...checkIns.at(-1)!, id, checkIns }));
}
