/*
 * Loads the check-ins and check-outs of one room, repeats that at an interval, and splits the
 * people into present and left. Somebody who is still checked in counts as present, even with a
 * check-out on record. The unsplit records are returned as well.
 */
import { useShellContext } from '~/kit/ShellContext';
import type { CheckIn } from '~/service/CheckInService';

import { toAttendees } from '../attendance/attendees';
import { loadCheckIns } from '../attendance/loadCheckIns';
import { useKioskLoad } from '../useKioskLoad';

const everyMs = 60_000;

/** Who is in a room now, and who has left it, by first name. */
export function useRoll(sessionId?: string) {
  const { orgKey } = useShellContext().app;
  return useKioskLoad(
    sessionId && ['roll', orgKey, sessionId],
    async (read, orgKey, sessionId) => {
      const { all, filteredCheckIns, filteredCheckOuts } = await loadCheckIns(read, [
        ['org_key', orgKey],
        ['session.id', sessionId],
      ]);
      const present = toAttendees(filteredCheckIns);
      // a check-out may have ended only one of several check-ins
      const left = toAttendees(filteredCheckOuts).filter(
        ({ id }) => !present.some(attendee => attendee.id === id),
      );
      return { all, present: sortByName(present), left: sortByName(left) };
    },
    { every: everyMs },
  );
}

/**
 * Without a first name this is the empty string, which sorts before all others.
 */
const nameOf = ({ _embedded }: CheckIn) =>
  _embedded?.['profile-snapshot']?.first_name?.toLowerCase() ?? '';

/**
 * Sorts a copy, because sort would reorder the caller's array. Equal names keep their order.
 */
const sortByName = <Record extends CheckIn>(records: Record[]) =>
  [...records].sort((one, other) => {
    const [a, b] = [nameOf(one), nameOf(other)];
    return a < b ? -1 : Number(a > b);
  });
