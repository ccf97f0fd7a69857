import { jsonOf } from '~/kit/loading/jsonOf';
import { type CheckIn, CheckInService } from '~/service/CheckInService';

import type { KioskRead } from '../withKioskToken';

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
    endUserIds.map(async id => {
      const response = await CheckInService.GetCheckIns({
        ...read,
        filters: [
          ['org_key', orgKey],
          ['event.id', eventId],
          ['end-user.id', id],
        ],
        sorts: ['-created_at'],
        includes: ['session'],
        pages: [
          ['size', 1],
          ['number', 1],
        ],
      });
      return jsonOf(response)._embedded?.['check-ins']?.[0];
    }),
  );
  return latest.filter(record => record?.action_type === 'check-in') as CheckIn[];
}
