import debug from 'debug';

import { AnalyticsService } from './AnalyticsService';
import { getCachedResponse, type ResponseCache } from './CacheService';
import { downloadUrl } from './Downloader';
import { type HeaderRecord, mergeHeaders } from './headers';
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
  /** With or without "Bearer ". It goes only to hosts that may have it. */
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
  cache?: ResponseCache;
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

const bearer = (token: string | null | undefined) =>
  `Bearer ${(token ?? '').replace(/^[Bb]earer /, '')}`;

async function Get<Body = any>(options: GetOptions): Promise<ServiceResponse<Body>> {
  const { url, token, headers, cache, getFromCache, skipTimestamp, signal, ...rest } = options;
  const log = debug('umo:service:BaseService:Core:Get');
  log('Url', url);
  const authorization = token ? bearer(token) : '';
  if (getFromCache) {
    log('Cached response');
    return handleSuccess(await getCachedResponse({ url, authorization, cache }));
  }
  log('Network request');
  const extraHeaders = mergeHeaders(
    headers,
    authorization ? { Authorization: authorization } : null,
  );
  try {
    const options = { ...rest, method: 'GET', extraHeaders };
    return handleSuccess(await downloadUrl({ url, options, cache, skipTimestamp, signal }));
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
      const extraHeaders = mergeHeaders({ Authorization: bearer(token) }, options.headers);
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
