import { getGuestToken, replaceGuestToken } from '~/service/guestToken';
import type { Renewal } from '~/service/refusedToken';

import { refreshAccessTokens } from './refreshAccessTokens';
import { getAccessToken, getAccessTokens, getPersonNumber } from './tokenStore';

/** If a service refuses a token that is newer than this, another new token wouldn't help. */
const newMs = 60_000;

/** The last renewal after a refusal, by auth provider. */
const renewals = new Map<string, { refused: string; person: number; endedAt: number }>();

const findProviderOf = (token: string) =>
  Object.entries(getAccessTokens()).find(([, other]) => other === token)?.[0] ??
  [...renewals].find(([, { refused }]) => refused === token)?.[0];

/**
 * Renews a user's token that a service has refused, though it has not expired. Returns the new token
 * only if it belongs to the same person, and undefined if the token is not a user's or is brand-new. A
 * guest token is replaced for the next request.
 */
export async function renewRefusedToken(
  refused: string,
  appKey: string | undefined,
  providerIds: string[],
): Promise<{ renewal: Renewal; token?: string } | undefined> {
  const providerId = findProviderOf(refused);
  if (!providerId) {
    if (refused === (await getGuestToken({ getFromCache: true }))) await replaceGuestToken(refused);
    return undefined;
  }
  const last = renewals.get(providerId);
  let person = getPersonNumber();
  if (getAccessToken(providerId) === refused) {
    if (last && last.refused !== refused && Date.now() - last.endedAt < newMs) return undefined;
    const ids = [...new Set([...providerIds, providerId])];
    await refreshAccessTokens(appKey, ids, 'app', refused);
    if (getAccessToken(providerId) === refused) return { renewal: 'unanswered' };
    renewals.set(providerId, { refused, person, endedAt: Date.now() });
  } else if (last) {
    person = last.person; // another request has renewed it meanwhile
  }
  const token = getAccessToken(providerId);
  return token && person === getPersonNumber()
    ? { renewal: 'renewed', token }
    : { renewal: 'refused' };
}
