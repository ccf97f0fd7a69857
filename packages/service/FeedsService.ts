import { getEnvironment } from '~/kit/environment';

import BaseService, { type GetOptions } from './BaseService';
import { type AddressQuery, buildUrl } from './buildUrl';
import { readAsGuest } from './readAsGuest';

type Options = Omit<GetOptions, 'url'>;

const pageUrl = (resource: string, id: string) =>
  buildUrl({ host: getEnvironment().feedsService, resource, pluralizeResource: false, id });

/** The page of a media item on phones. */
export const getMediaDetailUrl = (itemId: string) => pageUrl('media-detail', itemId);

export function getFavorites({
  token,
  getFromCache,
  signal,
  ...query
}: Pick<Options, 'token' | 'getFromCache' | 'signal'> & AddressQuery) {
  const url = buildUrl({ host: getEnvironment().feedsService, resource: 'favorites', ...query });
  return readAsGuest({ url, token, getFromCache, signal });
}

const favoriteUrl = (id?: string) =>
  buildUrl({ host: getEnvironment().feedsService, resource: 'favorites', id });

/** Changes of the user's favourites. `id` is that of the favourite, not of the app. */
export const FavoritesService = {
  addApp: ({ appKey, token }: { appKey: string; token: string }) =>
    BaseService.Post({
      url: favoriteUrl(),
      appKey,
      token,
      data: { type: 'app', resource_id: appKey },
    }),

  /** The app that was opened last comes first in the list. */
  touch: ({ id, appKey, token }: { id: string; appKey: string; token: string }) =>
    BaseService.Patch({
      url: favoriteUrl(id),
      appKey,
      token,
      data: { type: 'app', last_accessed_at: new Date().toISOString() },
    }),

  remove: ({ id, appKey, token }: { id: string; appKey: string; token: string }) =>
    BaseService.Delete({ url: favoriteUrl(id), appKey, token }),
};

/** The apps that the platform recommends. */
export const getFeaturedApps = ({
  appKey,
  ...read
}: Pick<Options, 'getFromCache' | 'signal'> & { appKey: string }) =>
  BaseService.Get({ ...read, url: pageUrl('featured-apps', appKey) });

/** The profile of the user in an app. By default only the cached one, without a request. */
export const getUserProfile = ({
  appKey,
  token,
  getFromCache = true,
}: {
  appKey: string;
  token?: string;
  getFromCache?: boolean;
}) => BaseService.Get({ url: pageUrl('profile', `${appKey}/user-info`), token, getFromCache });

/**
 * The user's name and picture at one of the app's own auth providers. Always sends the token: the
 * caller must check the URL with `getAuthorizedProvider`.
 */
export const getCustomProfileHeader = (request: {
  url: string;
  token: string;
  getFromCache?: boolean;
}) => BaseService.Get({ ...request, domainPreValidated: true, skipTimestamp: true });

/** Pages, lists and settings of apps. */
export const FeedsService = {
  getList: ({ listId, ...options }: Options & { listId: string }) =>
    readAsGuest({ ...options, url: pageUrl('list', listId) }),

  getMediaDetail: ({ itemId, ...options }: Options & { itemId: string }) =>
    readAsGuest({ ...options, url: getMediaDetailUrl(itemId) }),

  getMediaDetailRelated: ({ itemId, ...options }: Options & { itemId: string }) =>
    readAsGuest({ ...options, url: pageUrl('media-detail', `${itemId}/related`) }),

  getMediaPlaylist: ({ itemId, ...options }: Options & { itemId: string }) =>
    readAsGuest({ ...options, url: pageUrl('media-playlist', itemId) }),

  getMediaSeries: ({ seriesId, ...options }: Options & { seriesId: string }) =>
    readAsGuest({ ...options, url: pageUrl('media-series', seriesId) }),

  getTV: (options: Options & { appKey: string }) =>
    readAsGuest({ ...options, getFromCache: false, url: pageUrl('tv', options.appKey) }),

  /** The settings that an app needs at launch. With `analytics` the service counts the launch. */
  getSetup({
    appKey,
    analytics,
    ...options
  }: Pick<Options, 'token' | 'headers'> & { appKey: string; analytics?: boolean }) {
    const url = buildUrl({
      host: getEnvironment().feedsHost,
      resource: 'v3/setup',
      pluralizeResource: false,
      id: appKey,
      queries: analytics ? [] : [['analytics', '0']],
    });
    return readAsGuest({ url, ...options });
  },

  getFavorites,
  getFeaturedApps,
  getUserProfile,
  getCustomProfileHeader,
};
