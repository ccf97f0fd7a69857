import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { within } from '~/kit/utilities/within';
import type { CheckIn } from '~/service/CheckInService';

import { loadLatestRecord } from '../attendance/loadLatestRecord';
import type { Access } from '../search/findFamily';

/** A parent is waiting. */
const timeoutMs = 3000;

/**
 * The last record of the same person in the same room: another tablet may have checked them out. If
 * the service doesn't answer, it is the record that this tablet has.
 */
export async function findLatest(checkIn: CheckIn, { token, orgKey }: Access) {
  const [person, session] = [endUserIdOf(checkIn), checkIn._embedded?.session?.id];
  if (!person || !session) return checkIn;
  const load = loadLatestRecord({
    token,
    skipCaching: true,
    filters: [
      ['org_key', orgKey],
      ['session.id', session],
      ['end-user.id', person],
    ],
  });
  return (await within(timeoutMs, load).catch(() => undefined)) ?? checkIn;
}
