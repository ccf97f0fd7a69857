import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { logError } from '~/kit/crashReporter';
import type { ServiceError } from '~/kit/utilities/failures';
import { bearer } from '~/service/headers';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

const log = debug('keld:auth:codes:requests');

/**
 * Returns the result of a write, or undefined if it fails. Never rejects. There is no timeout, because
 * the service may still accept a code after the app has shown an error.
 */
export async function attempt<Result>(request: () => Promise<Result>) {
  try {
    return await request();
  } catch (error) {
    log('request failed', error);
    return undefined;
  }
}

/** The headers of a JSON request. Only the platform's own services get the token. */
export const getHeaders = async (url: string, token: string) => ({
  ...(await GetAppHeaders()),
  ...(isUrlAuthorizedForQuenterraDomains(url) && { Authorization: bearer(token) }),
  'Content-Type': 'application/json',
});

const tooManyRequests = 429;

/** Reports an error response, unless the user only sent too many requests. */
export function reportFailure({ status, data }: ServiceError, label: string) {
  if (status >= 400 && status !== tooManyRequests) logError(data, { tags: { label } });
}
