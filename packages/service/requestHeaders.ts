import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';

import { type HeaderRecord, headerOf, mergeHeaders, withoutHeader } from './headers';
import { isUrlAuthorizedForProviders, type TokenTarget } from './tokenHosts';

const log = debug('umo:kit:Downloader:GetRequestHeaders');

/** These headers override the app headers of every request. Don't copy them: they can change. */
export let SharedHeaderOverrides: HeaderRecord = {};

export function setRequestHeaderOverrides(headers: HeaderRecord) {
  SharedHeaderOverrides = headers;
}

export interface HeaderOptions {
  appKey?: string;
  /** These override all other headers. */
  extraHeaders?: HeaderRecord;
  /** Auth providers whose content domains may receive the token too. */
  targetProviders?: readonly TokenTarget[] | null;
  /** Always keeps the token. The caller must check the URL with `getAuthorizedProvider`. */
  domainPreValidated?: boolean;
}

/** Builds the headers of a request. Removes the token if it must not be sent to this URL. */
export async function GetRequestHeaders({
  url,
  options = {},
  cachedResponse,
}: {
  url: string;
  options?: HeaderOptions;
  /** Its ETag is sent, so that the service can respond with 304 when nothing has changed. */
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
