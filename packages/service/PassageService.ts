import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';
import type { ServiceResponse } from './ServiceResponse';

/** A passage of the Bible in one translation. */
export interface PassageRecord {
  /** The reference to show, such as "John 3:16". */
  reference: string;
  osis?: string;
  /** Each verse is an `a` with the attributes `book`, `chapter` and `verse`. Null if there is no text. */
  content_html: string | null;
  /** A recording of the passage, if there is one. */
  audio?: string;
}

interface PassagesBody {
  _embedded?: { passages?: PassageRecord[] };
}

type Query = Pick<AddressQuery, 'filters'>;

export const preparePassageUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().bibleService, resource: 'passage', ...query });

/** The query for passages by their references. Without a version, the service chooses one. */
export const queryPassages = (osis: string, version?: string): Query => ({
  filters: [...(version ? [['translation_code', version] as const] : []), ['osis', osis]],
});

/** Bible passages. The filters are "translation_code" and "osis", one or several references. */
export const PassageService = {
  getAll({
    appKey,
    getFromCache,
    headers,
    signal,
    filters,
  }: ReadOptions & Query): Promise<ServiceResponse<PassagesBody>> {
    debug('umo:service:PassageService:Core:GetAll')('GetAll');
    const url = preparePassageUrl({ filters });
    return readAsGuest({ url, appKey, getFromCache, headers, signal });
  },
};
