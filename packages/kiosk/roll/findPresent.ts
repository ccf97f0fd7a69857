import { loadLatestRecord } from '~/checkIn/attendance/loadLatestRecord';
import { endUserIdOf } from '~/checkIn/people/endUserIdOf';
import { within } from '~/kit/utilities/within';
import type { CheckIn } from '~/service/CheckInService';

/** A parent is waiting. */
const timeoutMs = 5000;

/**
 * Asks the service who of these people is still in the room: another tablet may have checked them out.
 * Whoever it says nothing about counts as present. `left` has the check-outs of the others.
 */
export async function findPresent(token: string, checkIns: CheckIn[]) {
  const latest = await Promise.all(
    checkIns.map(async checkIn => {
      const [person, session] = [endUserIdOf(checkIn), checkIn._embedded?.session?.id];
      if (!person || !session) return checkIn;
      const filters = [
        ['end-user.id', person],
        ['session.id', session],
      ] as const;
      const load = loadLatestRecord({ token, skipCaching: true, filters });
      return (await within(timeoutMs, load).catch(() => undefined)) ?? checkIn;
    }),
  );
  return {
    present: latest.filter(({ action_type }) => action_type !== 'check-out'),
    left: latest.filter(({ action_type }) => action_type === 'check-out'),
  };
}
