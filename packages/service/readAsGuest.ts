import { isUnauthorized } from '~/kit/utilities/failures';

import BaseService, { type GetOptions } from './BaseService';
import { downloadUrl } from './Downloader';
import { getGuestToken, replaceGuestToken } from './guestToken';
import { bearer } from './headers';
import { prefetch } from './prefetch';
import { isUrlAuthorizedForQuenterraDomains } from './tokenHosts';

/** The options that most read operations of the services accept. */
export type ReadOptions = Pick<GetOptions, 'appKey' | 'getFromCache' | 'headers' | 'signal'>;

/**
 * Reads public content with the user's token, or with the guest token if there is none. If a service
 * refuses the guest token, the request is sent once more with a new one.
 */
export async function readAsGuest<Body = any>(options: GetOptions) {
  if (options.token) return BaseService.Get<Body>(options);
  const token = await getGuestToken(options);
  const response = await BaseService.Get<Body>({ ...options, token });
  if (!isUnauthorized(response) || !isUrlAuthorizedForQuenterraDomains(options.url))
    return response;
  const newToken = await replaceGuestToken(token);
  return newToken && !options.signal?.aborted
    ? BaseService.Get<Body>({ ...options, token: newToken })
    : response;
}

/** Requests public content before a screen calls `readAsGuest` for the same URL, which then takes the answer. */
export const prefetchAsGuest = ({ url, appKey, headers, skipTimestamp }: GetOptions) =>
  prefetch(url, async () => {
    const extraHeaders = { ...headers, Authorization: bearer(await getGuestToken()) };
    return downloadUrl({ url, skipTimestamp, options: { appKey, extraHeaders } });
  });

/**
 * The same for a page that first shows what the device has stored. If there is something, it sends no
 * request: the page would wait for it. Returns the stored response or the new one.
 */
export async function prefetchUnstored(options: GetOptions) {
  const stored = await readAsGuest({ ...options, getFromCache: true });
  return stored.body ? stored : prefetchAsGuest(options);
}
