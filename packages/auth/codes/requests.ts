import debug from 'debug';

import { GetAppHeaders } from '~/kit/appHeaders';
import { logError } from '~/kit/crashReporter';
import type { ServiceError } from '~/kit/utilities/errorBodies';
import { within } from '~/kit/utilities/within';
import { bearer } from '~/service/headers';
import { isUrlAuthorizedForQuenterraDomains } from '~/service/tokenHosts';

const log = debug('keld:auth:codes:requests');

/** People can try again, so they needn't wait longer for a service that is silent. */
const patienceMs = 20_000;

/** What a request brings, or nothing when no answer comes that can be read. */
export async function attempt<Result>(request: () => Promise<Result>) {
  try {
    return await within(patienceMs, request());
  } catch (error) {
    log('no answer', error);
    return undefined;
  }
}

/** For a request in JSON. The token goes to the platform's own services only. */
export const getHeaders = async (url: string, token: string) => ({
  ...(await GetAppHeaders()),
  ...(isUrlAuthorizedForQuenterraDomains(url) && { Authorization: bearer(token) }),
  'Content-Type': 'application/json',
});

const tooManyRequests = 429;

/** Reports what the service refused, unless people were merely too fast. */
export function reportFailure({ status, data }: ServiceError, label: string) {
  if (status >= 400 && status !== tooManyRequests) logError(data, { tags: { label } });
}
