import debug from 'debug';

import { AnalyticsService } from './AnalyticsService';
import { getCachedResponse, type ResponseCache } from './CacheService';
import { downloadUrl, NOT_MODIFIED } from './Downloader';
import { bearer, type HeaderRecord, mergeHeaders } from './headers';
import { request } from './request';
import { GetRequestHeaders } from './requestHeaders';
import { handleError, handleSuccess, type ServiceResponse } from './ServiceResponse';
import type { TokenTarget } from './tokenHosts';

export { buildUrl, EBuildParamTypes } from './buildUrl';
export { handleError, handleSuccess, isHttpErrorResponse } from './ServiceResponse';
export type { ServiceResponse } from './ServiceResponse';

interface RequestOptions {
  /** Built with `buildUrl`. */
  url: string;
  /** The token without "Bearer ". It is sent only to hosts that may receive it. */
  token?: string | null;
  headers?: HeaderRecord;
  appKey?: string;
  /** Auth providers whose content domains may receive the token too. */
  targetProviders?: readonly TokenTarget[] | null;
  /** Whose token it is. */
  authProviderId?: string;
}

export interface GetOptions extends RequestOptions {
  /**
   * Answers with what was stored, or with nothing, and asks no service. A guest's token comes from
   * `getGuestToken({ getFromCache })`, which then waits for no service either.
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
  /** Sends the address as it is, so that equal reads are equal to caches on the way. */
  skipTimestamp?: boolean;
  signal?: AbortSignal;
  /** Counts the page as seen, when there is an app key. */
  impression?: boolean;
  /** The caller has matched the address with `getAuthorizedProvider`. */
  domainPreValidated?: boolean;
  orgKey?: string;
}

export interface WriteOptions extends RequestOptions {
  /** Sent as JSON. */
  data?: unknown;
  impression?: boolean;
}

async function Get<Body = any>({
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
  try {
    const options = { ...rest, method: 'GET', extraHeaders };
    const caching = { cachedResponse, cache, skipCaching };
    const answer = await downloadUrl<Body>({ url, options, ...caching, skipTimestamp, signal });
    const isUnchanged = cachedResponse && answer.status === NOT_MODIFIED;
    return handleSuccess(isUnchanged ? cachedResponse : answer);
  } catch (error) {
    return handleError(error as Error);
  }
}

const write =
  (method: string, logName: string) =>
  async <Body = any>(options: WriteOptions): Promise<ServiceResponse<Body>> => {
    const { url, token, data, appKey, targetProviders, impression } = options;
    debug(`umo:service:BaseService:Core:${logName}`)('Url', url);
    try {
      const extraHeaders = mergeHeaders({ Authorization: bearer(token ?? '') }, options.headers);
      const headers = await GetRequestHeaders({
        url,
        options: { appKey, targetProviders, extraHeaders },
      });
      const answer = await request({ url, method, headers, data });
      if (impression && appKey)
        void AnalyticsService.sendImpression({ url, appKey, customHeaders: headers });
      const response = { body: answer.data, status: answer.status };
      return method === 'PUT' ? { ...response, headers: answer.headers } : response;
    } catch (error) {
      return handleError(error as Error);
    }
  };

const Post = write('POST', 'Post');
const Patch = write('PATCH', 'Patch');
const Put = write('PUT', 'Put');
const Delete = write('DELETE', 'Remove') as <Body = any>(
  options: RequestOptions,
) => Promise<ServiceResponse<Body>>;

/** Every request to the platform's services. None rejects: see `ServiceResponse`. */
export default { Get, Post, Patch, Put, Delete };
