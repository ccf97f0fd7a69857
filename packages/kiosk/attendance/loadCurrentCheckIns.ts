import type { CheckIn } from '~/service/CheckInService';

import type { KioskRead } from '../withKioskToken';
import { loadLatestRecord } from './loadLatestRecord';

export interface EventKey {
  orgKey: string;
  eventId: string;
}

/**
 * The check-ins of those people who are at the event now. Rejects if the service can't tell it of
 * somebody, because nobody may be checked in twice.
 */
export async function loadCurrentCheckIns(
  read: KioskRead,
  { orgKey, eventId }: EventKey,
  endUserIds: string[],
): Promise<CheckIn[]> {
  const latest = await Promise.all(
    endUserIds.map(id =>
      loadLatestRecord({
        ...read,
        filters: [
          ['org_key', orgKey],
          ['event.id', eventId],
          ['end-user.id', id],
        ],
        includes: ['session'],
      }),
    ),
  );
  return latest.filter(record => record?.action_type === 'check-in') as CheckIn[];
}
