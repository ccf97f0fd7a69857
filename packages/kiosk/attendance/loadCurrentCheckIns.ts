import type { CheckIn } from '~/service/CheckInService';

import type { KioskRead } from '../withKioskToken';
import { loadCheckIns } from './loadCheckIns';

export interface EventKey {
  orgKey: string;
  eventId: string;
}

/**
 * The check-ins of those people who are at the event now, oldest first. Two tablets may have checked the
 * same person in, and a check-out may have ended only one of these check-ins. Rejects if the service can't
 * tell it of somebody.
 */
export async function loadCurrentCheckIns(
  read: KioskRead,
  { orgKey, eventId }: EventKey,
  endUserIds: string[],
): Promise<CheckIn[]> {
  const found = await Promise.all(
    endUserIds.map(async id => {
      const { filteredCheckIns } = await loadCheckIns({ ...read, includes: ['session'] }, [
        ['org_key', orgKey],
        ['event.id', eventId],
        ['end-user.id', id],
      ]);
      return filteredCheckIns;
    }),
  );
  return found.flat();
}
