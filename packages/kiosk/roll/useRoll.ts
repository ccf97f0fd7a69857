import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { useShellContext } from '~/kit/ShellContext';
import type { CheckIn } from '~/service/CheckInService';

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
      // two tablets may have checked the same child out
      const left = new Map(filteredCheckOuts.map(record => [endUserIdOf(record), record]));
      return { all, present: sortByName(filteredCheckIns), left: sortByName([...left.values()]) };
    },
    { every: everyMs },
  );
}

const nameOf = ({ _embedded }: CheckIn) =>
  _embedded?.['profile-snapshot']?.first_name?.toLowerCase() ?? '';

const sortByName = (records: CheckIn[]) =>
  [...records].sort((one, other) => {
    const [a, b] = [nameOf(one), nameOf(other)];
    return a < b ? -1 : Number(a > b);
  });
