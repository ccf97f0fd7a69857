import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest, type ReadOptions } from './readAsGuest';
import type { ServiceResponse } from './ServiceResponse';

/** A passage of the Bible in one translation. */
export interface PassageRecord {
  /** As people write it: "John 3:16". */
  reference: string;
  osis?: string;
  /** Each verse is an `a` with the attributes `book`, `chapter` and `verse`. */
  content_html: string;
  /** Absent where nobody has read the passage aloud. */
  audio?: string;
}

interface PassagesBody {
  _embedded?: { passages?: PassageRecord[] };
}

type Query = Pick<AddressQuery, 'filters'>;

export const preparePassageUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().bibleService, resource: 'passage', ...query });

/** The words of the Bible. `filters` are "translation_code" and "osis", which may name several passages. */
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
