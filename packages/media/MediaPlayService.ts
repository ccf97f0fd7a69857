import debug from 'debug';

import { getEnvironment } from '~/kit/environment';
import BaseService, { type ServiceResponse } from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';
import { searchAppCache } from '~/service/CacheService';
import { getGuestToken } from '~/service/guestToken';
import { readAsGuest, type ReadOptions } from '~/service/readAsGuest';

export const MEDIA_FORMAT = { AUDIO: 'audio', VIDEO: 'video' } as const;

/** A user's playback progress in a media item of an app. */
export interface MediaPlay {
  id: string;
  app_key: string;
  progress_ms: number;
  duration_ms: number;
  /** How often the item was started. */
  play_count: number;
  last_media_format: (typeof MEDIA_FORMAT)[keyof typeof MEDIA_FORMAT];
  updated_at: string;
  _embedded: {
    'end-user': { id: string };
    /** Has only the id, unless the request includes "media-item". */
    'media-item': {
      id: string;
      short_code?: string;
      title?: string;
      _embedded?: {
        images?: { average_color_hex?: string; _links?: { related?: { href?: string } } }[];
      };
      [field: string]: any;
    };
  };
}

export interface MediaPlayList {
  /** The number of plays in this response. */
  count?: number;
  /** The number of all plays, if the request has the header "Collection-Total: include". */
  total?: number;
  _embedded?: { 'media-plays'?: MediaPlay[] };
}

type Address = Pick<AddressQuery, 'filters' | 'includes' | 'pages' | 'sorts'> & { id?: string };
type Write = Address & { appKey?: string; data: unknown };

export const prepareMediaPlaysUrl = ({ filters, pages, id, includes, sorts }: Address) =>
  buildUrl({
    host: getEnvironment().mediaPersonalizationService,
    resource: 'media-plays',
    filters,
    pages,
    id,
    includes,
    sorts,
  });

const logCall = (name: string) =>
  debug(`umo:service:MediaPersonalizationService:MediaPlayService:Core:${name}`)(name);

/** What users have played. Requests have the guest token: their data or filters name the user. */
export const MediaPlayService = {
  async create({ appKey, data, ...address }: Write): Promise<ServiceResponse<MediaPlay>> {
    logCall('Create');
    const url = prepareMediaPlaysUrl(address);
    return BaseService.Post({ url, appKey, data, token: await getGuestToken() });
  },

  getAll({
    appKey,
    getFromCache,
    headers,
    signal,
    ...address
  }: ReadOptions & Address): Promise<ServiceResponse<MediaPlayList>> {
    logCall('GetAll');
    const url = prepareMediaPlaysUrl(address);
    const options = { appKey, getFromCache, headers, signal };
    return readAsGuest({ ...options, url, cache: searchAppCache, skipTimestamp: true });
  },

  getOne({
    appKey,
    ...address
  }: Address & { appKey?: string }): Promise<ServiceResponse<MediaPlay>> {
    logCall('GetOne');
    return readAsGuest({ url: prepareMediaPlaysUrl(address), appKey });
  },

  async update({ appKey, data, ...address }: Write): Promise<ServiceResponse<MediaPlay>> {
    logCall('Update');
    const url = prepareMediaPlaysUrl(address);
    return BaseService.Patch({ url, appKey, data, token: await getGuestToken() });
  },
};
