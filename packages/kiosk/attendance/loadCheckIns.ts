import { getFilteredCheckIns } from '~/checkIn/getFilteredCheckIns';
import { type CheckIn, CheckInService } from '~/service/CheckInService';
import { listOf } from '~/service/listOf';

import type { KioskRead } from '../withKioskToken';

type Filter = readonly [key: string, value: string];

const pageSize = 100;

/** All check-ins that match the filters, from all pages, and those that still hold. */
export async function loadCheckIns(read: KioskRead, filters: Filter[]) {
  const [all, checkOuts] = await Promise.all([
    loadAll(read, [...filters, ['action_type', 'check-in']]),
    loadAll(read, [...filters, ['action_type', 'check-out']]),
  ]);
  return { all, ...getFilteredCheckIns(all, checkOuts) };
}

async function loadAll(read: KioskRead, filters: Filter[]) {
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
