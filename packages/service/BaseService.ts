import debug from 'debug';

import { AnalyticsService } from './AnalyticsService';
import {
  type CachedResponse,
  digestOf,
  getCachedResponse,
  type ResponseCache,
} from './CacheService';
import { downloadUrl, NOT_MODIFIED } from './Downloader';
import { bearer, type HeaderRecord, mergeHeaders } from './headers';
import { takePrefetched } from './prefetch';
import { sendWithRenewal } from './refusedToken';
import { request } from './request';
import { GetRequestHeaders } from './requestHeaders';
import { handleError, handleSuccess, type ServiceResponse } from './ServiceResponse';
import { isUrlAuthorizedForProviders, type TokenTarget } from './tokenHosts';

export { buildUrl, EBuildParamTypes } from './buildUrl';
export { handleError, handleSuccess, isHttpErrorResponse } from './ServiceResponse';
export type { ServiceResponse } from './ServiceResponse';

// eslint-disable-next-line no-restricted-syntax -- a new token does no harm, whoever has answered
const accessRefusals = [401, 403];

interface RequestOptions {
  /** Built with `buildUrl`. */
  url: string;
  /** The token without "Bearer ". It is sent only to hosts that may receive it. */
  token?: string | null;
  headers?: HeaderRecord;
  appKey?: string;
  /** Auth providers whose content domains may receive the token too. */
  targetProviders?: readonly TokenTarget[] | null;
  /** The auth provider of the token. It has no effect on the request. */
  authProviderId?: string;
}

export interface GetOptions extends RequestOptions {
  /**
   * Sends no request. The response has the cached body, or none if nothing is cached. For a guest
   * token without a request, call `getGuestToken({ getFromCache })`.
   */
  getFromCache?: boolean;
  /**
   * Sends the ETag of the cached response, and returns that response when nothing has changed. Only
   * for services whose CORS rules allow the header "If-None-Match", such as the feeds service.
   */
  revalidate?: boolean;
  cache?: ResponseCache;
  /** Neither reads nor writes the cache. */
  skipCaching?: boolean;
  /** Omits the "timestamp" parameter, so that browsers and proxies can cache the response. */
  skipTimestamp?: boolean;
  signal?: AbortSignal;
  /** Records that the user has viewed the page. Needs `appKey`. */
  impression?: boolean;
  /** Always sends the token. The caller must check the URL with `getAuthorizedProvider`. */
  domainPreValidated?: boolean;
  orgKey?: string;
  /** Renews the user's token also after a 403: it contains their roles, and these may be new. */
  dependsOnRoles?: boolean;
}

export interface WriteOptions extends RequestOptions {
  /** Sent as JSON. */
  data?: unknown;
  impression?: boolean;
  /** For one-time codes: a 401 refuses the code, not the token. It must not be sent twice. */
  isCode?: boolean;
}

/** Whether the token is sent to this URL. */
const isTokenSent = ({ url, token, targetProviders }: RequestOptions) =>
  Boolean(token) && isUrlAuthorizedForProviders({ providers: targetProviders, url });

function Get<Body = any>(options: GetOptions): Promise<ServiceResponse<Body>> {
  const { token, getFromCache, dependsOnRoles, signal } = options;
  if (getFromCache || !((options.domainPreValidated && token) || isTokenSent(options)))
    return getOnce(options);
  return sendWithRenewal<Body>(token!, token => getOnce({ ...options, token }), {
    statuses: dependsOnRoles ? accessRefusals : undefined,
    signal,
  });
}

async function getOnce<Body = any>({
  url,
  token,
  headers,
  getFromCache,
  revalidate,
  cache,
  skipCaching,
  skipTimestamp,
  signal,
  ...rest
}: GetOptions): Promise<ServiceResponse<Body>> {
  const log = debug('umo:service:BaseService:Core:Get');
  log('Url', url);
  const authorization = token ? bearer(token) : '';
  const cachedResponse =
    getFromCache || revalidate
      ? await getCachedResponse<Body>({ url, authorization, cache })
      : undefined;
  if (getFromCache) {
    log('Cached response');
    return handleSuccess(cachedResponse);
  }
  log('Network request');
  const extraHeaders = mergeHeaders(
    headers,
    authorization ? { Authorization: authorization } : null,
  );
  const prefetched = await takePrefetched<CachedResponse<Body>>(url);
  if (prefetched && prefetched.authorization === digestOf(authorization)) {
    const { impression, appKey } = rest;
    if (impression && appKey) void AnalyticsService.sendImpression({ url, appKey });
    return handleSuccess(prefetched);
  }
  try {
    const options = { ...rest, method: 'GET', extraHeaders };
    const caching = { cachedResponse, cache, skipCaching };
    const response = await downloadUrl<Body>({ url, options, ...caching, skipTimestamp, signal });
    const isUnchanged = cachedResponse && response.status === NOT_MODIFIED;
    return handleSuccess(isUnchanged ? cachedResponse : response);
  } catch (error) {
    return handleError(error as Error);
  }
}

const write = (method: string, logName: string) => {
  const writeOnce = async <Body = any>(options: WriteOptions): Promise<ServiceResponse<Body>> => {
    const { url, token, data, appKey, targetProviders, impression } = options;
    debug(`umo:service:BaseService:Core:${logName}`)('Url', url);
    try {
      const extraHeaders = mergeHeaders({ Authorization: bearer(token ?? '') }, options.headers);
      const headers = await GetRequestHeaders({
        url,
        options: { appKey, targetProviders, extraHeaders },
      });
      const response = await request({ url, method, headers, data });
      if (impression && appKey)
        void AnalyticsService.sendImpression({ url, appKey, customHeaders: headers });
      const result = { body: response.data, status: response.status };
      return method === 'PUT' ? { ...result, headers: response.headers } : result;
    } catch (error) {
      return handleError(error as Error);
    }
  };
  return <Body = any>(options: WriteOptions): Promise<ServiceResponse<Body>> =>
    options.isCode || !isTokenSent(options)
      ? writeOnce(options)
      : sendWithRenewal<Body>(options.token!, token => writeOnce({ ...options, token }));
};

const Post = write('POST', 'Post');
const Patch = write('PATCH', 'Patch');
const Put = write('PUT', 'Put');
const Delete = write('DELETE', 'Remove') as <Body = any>(
  options: WriteOptions,
) => Promise<ServiceResponse<Body>>;

/** Sends requests to the platform's services. They never reject: see `ServiceResponse`. */
export default { Get, Post, Patch, Put, Delete };
