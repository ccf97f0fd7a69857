import { useRef } from 'react';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { PlatformBridge } from '~/kit/PlatformBridge';
import { useShellContext } from '~/kit/ShellContext';
import { getLocationPermission, getUserLocation } from '~/kit/utilities/UserLocation';
import { handleError, type ServiceResponse } from '~/service/BaseService';
import { getCachedResponse } from '~/service/CacheService';
import { type Download, downloadUrl, NOT_MODIFIED } from '~/service/Downloader';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

import type { BlockPageFeed } from '../BlockData';
import { fillPosition, isLocationBased } from './location';

type Answer = ServiceResponse<BlockPageFeed>;

/** What people are told when the answer is no page. */
const NO_PAGE = 550;

export const isFeed = (body: any): body is BlockPageFeed => Array.isArray(body?.blocks);

/** Where the user is, as far as we may know without asking. */
async function findPosition() {
  try {
    if ((await getLocationPermission()) === 'granted') return await getUserLocation();
  } catch {
    // deep inside a building: the page is then the one for nowhere
  }
  return { latitude: 0, longitude: 0 };
}

async function download({ url, ...request }: Download): Promise<Answer> {
  const address = isLocationBased(url) ? fillPosition(url, await findPosition()) : url;
  try {
    const answer = await downloadUrl<BlockPageFeed>({ url: address, ...request });
    const body = answer.status === NOT_MODIFIED ? request.cachedResponse?.body : answer.body;
    return isFeed(body) ? { ok: true, body } : { ok: false, status: NO_PAGE };
  } catch (error) {
    return handleError(error as Error);
  }
}

/**
 * Reads the page at an address, with the token of the page's provider and for no other's hosts.
 * Where the service wants to know the user, it has the token renewed or the user asked to sign in.
 */
export function useFeedReader(url = '', authProviderId?: string) {
  const { app, tokens, dispatchEvent } = useShellContext();
  const { targetProviders } = useAuthProvidersFromContext();
  const { getValidatedUserToken } = useValidatedUserToken();
  const wasSeen = useRef(false);
  const wasRenewed = useRef(false);

  const providerId = authProviderId ?? QUENTERRA_AUTH_PROVIDER_ID;
  const token = tokens.accessTokens[providerId]?.replace(/^Bearer /, '');
  const owner = targetProviders.filter(provider => provider.authproviderid === providerId);
  const maySend = authProviderId && isUrlAuthorizedForProviders({ providers: owner, url });
  const authorization = token && maySend ? `Bearer ${token}` : undefined;

  const askToSignIn = () =>
    dispatchEvent({
      type: 'AUTHENTICATE_USER',
      openInNewTab: true,
      targetAuthProviderId: providerId,
    });

  async function read(options: { getFromCache: boolean; signal: AbortSignal }): Promise<Answer> {
    const { getFromCache, signal } = options;
    const stored = await getCachedResponse({ url, authorization });
    if (getFromCache) return { body: isFeed(stored?.body) ? stored.body : undefined };

    const answer = await download({
      url,
      options: {
        appKey: app.appKey,
        authProviderId,
        extraHeaders: authorization ? { Authorization: authorization } : undefined,
        targetProviders: owner,
        impression: !wasSeen.current,
      },
      cachedResponse: stored,
      signal,
    });
    if (signal.aborted) return answer;
    wasSeen.current = true;
    if (answer.ok) wasRenewed.current = false;

    if (answer.status === 401 && authorization && !wasRenewed.current) {
      wasRenewed.current = true;
      await getValidatedUserToken();
      if (signal.aborted) return answer; // a fresh token has the page loaded anew
    }
    const isRefused = answer.status === 401 || answer.status === 403;
    // signing in again can't help a page that gets no token
    if (isRefused && PlatformBridge && (authorization || !token)) askToSignIn();
    return answer;
  }

  return { read, isPublic: !authorization, credentials: authorization ?? token };
}
