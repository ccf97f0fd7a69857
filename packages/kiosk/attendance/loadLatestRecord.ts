import { CheckInService } from '~/service/CheckInService';
import { listOf } from '~/service/listOf';
import type { ReadOptions } from '~/service/readResource';

/** The last check-in or check-out that matches the filters. Rejects if it can't be loaded. */
export async function loadLatestRecord(read: ReadOptions) {
  const response = await CheckInService.GetCheckIns({
    ...read,
    sorts: ['-created_at'],
    pages: [
      ['size', 1],
      ['number', 1],
    ],
  });
  return listOf('check-ins', response).at(0);
}
