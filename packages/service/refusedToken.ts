import type { ServiceResponse } from './ServiceResponse';

/**
 * What came of the renewal of a user's token that a service had refused: a new token, a refusal, which
 * signs the user out, or no answer.
 */
export type Renewal = 'renewed' | 'refused' | 'unanswered';

type Renew = (refused: string) => Promise<{ renewal: Renewal; token?: string } | undefined>;

let renew: Renew = async () => undefined;

/** Auth sets the function that renews tokens. It returns undefined for tokens that are not a user's. */
export const setTokenRenewal = (newRenew: Renew) => void (renew = newRenew);

/** Renews a user's token that gives no access: new rights of the user are only in a new token. */
export const renewToken = (token: string) => renew(token.replace(/^bearer /i, ''));

/**
 * Sends a request with a token. A service can refuse a token before it expires, for example after the
 * user has changed the password elsewhere. Then this renews it and sends the request once more.
 * `statuses` are those that count as a refusal.
 */
export async function sendWithRenewal<Body>(
  token: string,
  send: (token: string) => Promise<ServiceResponse<Body>>,
  // eslint-disable-next-line no-restricted-syntax -- a new token does no harm, whoever has answered
  { statuses = [401], signal }: { statuses?: readonly number[]; signal?: AbortSignal } = {},
): Promise<ServiceResponse<Body>> {
  const response = await send(token);
  if (!statuses.includes(response.status!) || signal?.aborted) return response;
  const result = await renewToken(token);
  if (!result) return response;
  const { renewal, token: newToken } = result;
  const last = newToken && !signal?.aborted ? await send(newToken) : response;
  return { ...last, renewal };
}
