import debug from 'debug';

import { getEnvironment } from '~/kit/environment';

import { type AddressQuery, buildUrl } from './buildUrl';
import type { ResponseCache } from './CacheService';
import { readAsGuest, type ReadOptions } from './readAsGuest';
import type { ServiceResponse } from './ServiceResponse';

export interface BibleBook {
  /** Its OSIS code, such as "1Sam". */
  osis: string;
  /** The full name. */
  display: string;
  abbreviation: string;
  chapters: number;
  testament: 'OT' | 'NT';
}

/** A translation of the Bible. */
interface TranslationRecord {
  code?: string;
  abbreviation?: string;
  name?: string;
  copyright?: string;
  info?: string;
  books?: BibleBook[];
}

interface TranslationsBody {
  _embedded?: { translations?: TranslationRecord[] };
}

type Query = Pick<AddressQuery, 'filters'>;

const responses = new Map<string, string>();

/** Only in memory: there are few translations, and they hardly ever change. */
const bibleTranslationCache: ResponseCache = {
  get: async url => responses.get(url),
  set: async (url, text) => void responses.set(url, text),
  remove: async url => void responses.delete(url),
};

export const prepareTranslationUrl = (query: Query) =>
  buildUrl({ host: getEnvironment().bibleService, resource: 'translation', ...query });

/** Translations of the Bible. The filter is "code", in lower case. */
export const TranslationService = {
  getAll({
    appKey,
    getFromCache,
    signal,
    filters,
  }: ReadOptions & Query): Promise<ServiceResponse<TranslationsBody>> {
    debug('umo:service:TranslationService:Core:GetAll')('GetAll');
    const url = prepareTranslationUrl({ filters });
    return readAsGuest({ url, appKey, getFromCache, signal, cache: bibleTranslationCache });
  },
};
