import { getFilteredCheckIns } from '~/checkIn/getFilteredCheckIns';
import { type CheckIn, CheckInService } from '~/service/CheckInService';
import { listOf } from '~/service/listOf';
import type { ReadOptions } from '~/service/readResource';

type Filter = readonly [key: string, value: string];

const pageSize = 100;

/**
 * All check-ins and check-outs that match the filters, oldest first, and those that still hold. Both kinds
 * come together: between two requests, somebody could move to another room.
 */
export async function loadCheckIns(read: ReadOptions, filters: Filter[]) {
  const all = await loadAll(read, filters);
  const [checkIns, checkOuts] = (['check-in', 'check-out'] as const).map(type =>
    all.filter(({ action_type }) => action_type === type),
  );
  return { all, ...getFilteredCheckIns(checkIns, checkOuts) };
}

async function loadAll(read: ReadOptions, filters: Filter[]) {
  const found: CheckIn[] = [];
  for (let number = 1; ; number++) {
    const response = await CheckInService.GetCheckIns({
      ...read,
      filters,
      // new records come last, so that none moves to another page meanwhile
      sorts: ['created_at'],
      pages: [
        ['size', pageSize],
        ['number', number],
      ],
    });
    const page = listOf('check-ins', response);
    found.push(...page);
    if (page.length < pageSize) return found;
  }
}
