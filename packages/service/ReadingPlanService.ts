import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';
import type { ServiceResponse } from './ServiceResponse';

/** A plan that names the passages to read on each day. */
export interface ReadingPlanRecord {
  /** The first day, as "YYYY-MM-DD" and perhaps a time, which doesn't count. */
  start_date?: string;
  days?: ReadingPlanDay[];
}

export interface ReadingPlanDay {
  passages?:
    | {
        /** May have ":" between the chapter and the verse. */
        osis?: string;
        /** The reference to show. */
        reference?: string;
      }[]
    | null;
}

export const prepareReadingPlanUrl = ({ id }: { id: string }) =>
  buildUrl({
    host: getEnvironment().bibleService,
    resource: 'reading-plan',
    id: encodeURIComponent(id),
  });

export const ReadingPlanService = {
  getOne({
    appKey,
    getFromCache,
    signal,
    id,
  }: ReadOptions & { id: string }): Promise<ServiceResponse<ReadingPlanRecord>> {
    debug('umo:service:ReadingPlanService')('GetOne');
    const url = prepareReadingPlanUrl({ id });
    return readAsGuest({ url, appKey, getFromCache, signal });
  },
};
