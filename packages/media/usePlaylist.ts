import debug from 'debug';

import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { validateToken } from '~/auth/tokenValidation';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useLoad } from '~/kit/hooks/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { handleError, type ServiceResponse } from '~/service/BaseService';
import { getCachedResponse } from '~/service/CacheService';
import { downloadUrl, NOT_MODIFIED } from '~/service/Downloader';
import { getGuestToken } from '~/service/guestToken';

const log = debug('keld:kit:hooks:useMediaStatus');

/** What can be played of a media item. Feeds are never changed in place. */
export interface MediaPlaylistFeed {
  playlist: {
    /** The item's live stream, if it has one. */
    broadcast?: {
      start_at: string;
      chat?: { enabled?: boolean };
      _links?: { self?: { href?: string } };
    } | null;
    media?: { format?: string }[];
  }[];
}

/**
 * Gives the user's token while it can be used. A page may stay open for longer than a token lives,
 * and then reads as a guest.
 */
export function useUserToken() {
  const { app, tokens } = useShellContext();
  return () => (validateToken(tokens.user, null, app.appKey, app.orgKey) ? tokens.user : undefined);
}

/** The playlist at an address: as it was stored, and then as it is. */
export function usePlaylist(url = '', authProviderId = '') {
  const { app, tokens } = useShellContext();
  const { targetProviders } = useAuthProvidersFromContext();
  const getUserToken = useUserToken();

  async function getToken() {
    const isPlatform = authProviderId === QUENTERRA_AUTH_PROVIDER_ID;
    if (isPlatform) return getUserToken() || getGuestToken();
    return tokens.accessTokens[authProviderId];
  }

  async function download(signal: AbortSignal): Promise<ServiceResponse<MediaPlaylistFeed>> {
    const stored = await getCachedResponse<MediaPlaylistFeed>({ url });
    const token = (await getToken())?.replace(/^Bearer /, '');
    const options = {
      appKey: app.appKey,
      authProviderId,
      // the token is for this provider's hosts and the platform's, and for no other's
      targetProviders: targetProviders.filter(one => one.authproviderid === authProviderId),
      extraHeaders: token ? { Authorization: `Bearer ${token}` } : undefined,
    };
    try {
      const answer = await downloadUrl({ url, options, cachedResponse: stored, signal });
      const body = answer.status === NOT_MODIFIED && stored ? stored.body : answer.body;
      return { ok: Array.isArray(body?.playlist), body };
    } catch (error) {
      log('Error downloading playlist data', error);
      return handleError(error as Error);
    }
  }

  return useLoad(
    url,
    async ({ getFromCache, signal }) =>
      getFromCache
        ? { body: (await getCachedResponse<MediaPlaylistFeed>({ url }))?.body }
        : download(signal),
    { storedFirst: true, keepsLast: false },
  );
}
