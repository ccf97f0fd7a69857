import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';

import { type HeaderRecord, headerOf, mergeHeaders, withoutHeader } from './headers';
import { isUrlAuthorizedForProviders, type TokenTarget } from './tokenHosts';

const log = debug('umo:kit:Downloader:GetRequestHeaders');

/** Laid over the app headers of every request of this process. Read it live, by its name. */
export let SharedHeaderOverrides: HeaderRecord = {};

export function setRequestHeaderOverrides(headers: HeaderRecord) {
  SharedHeaderOverrides = headers;
}

export interface HeaderOptions {
  appKey?: string;
  /** Laid over all others. */
  extraHeaders?: HeaderRecord;
  /** Auth providers whose content domains may receive the token too. */
  targetProviders?: readonly TokenTarget[] | null;
  /** The caller has matched the address with `getAuthorizedProvider`. */
  domainPreValidated?: boolean;
}

/** The headers of one request. An Authorization stays only where the token may go. */
export async function GetRequestHeaders({
  url,
  options = {},
  cachedResponse,
}: {
  url: string;
  options?: HeaderOptions;
  /** Its ETag lets the service answer that nothing has changed. */
  cachedResponse?: { headers?: HeaderRecord } | null;
}): Promise<HeaderRecord> {
  const etag = headerOf(cachedResponse?.headers, 'etag');
  const headers = mergeHeaders(
    await GetAppHeaders(options.appKey),
    SharedHeaderOverrides,
    etag ? { 'If-None-Match': etag } : null,
    options.extraHeaders,
  );
  if (!headerOf(headers, 'Authorization') || options.domainPreValidated) return headers;

  const isPermitted = isUrlAuthorizedForProviders({ providers: options.targetProviders, url });
  log('Authorization permitted:', isPermitted, ' for:', url);
  return isPermitted ? headers : withoutHeader(headers, 'Authorization');
}
