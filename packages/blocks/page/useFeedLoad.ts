import { useEffect, useRef } from 'react';

import { isUsable } from '~/auth/tokenValidation';
import { useReader } from '~/auth/useReader';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { bodyOf, LoadError } from '~/kit/loading/bodyOf';
import type { Read } from '~/kit/loading/loader';
import { useLoad } from '~/kit/loading/useLoad';
import { PlatformBridge } from '~/kit/PlatformBridge';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';
import { isFinal, isRefused } from '~/kit/utilities/failures';
import { getLocationPermission, getUserLocation } from '~/kit/utilities/UserLocation';

import { type BlockPageFeed, isFeed } from '../BlockData';
import { fillPosition, isLocationBased } from './location';

/** The error code on the screen when the response is no page. */
const NO_PAGE = 550;

/** The user's location, if the permission was granted before. */
async function findPosition() {
  try {
    if ((await getLocationPermission()) === 'granted') return await getUserLocation();
  } catch {
    // no signal, as inside a building: the page for position 0, 0 is loaded
  }
  return { latitude: 0, longitude: 0 };
}

/**
 * Loads the page at a URL, and loads it again when the user's token changes. When the service
 * refuses access to a user who isn't signed in, the shell asks them to sign in. It doesn't if they have
 * left a page that was open before: people who have just signed out want to see no sign-in. They find a
 * button on the page.
 */
export function useFeedLoad(url?: string, authProviderId?: string) {
  const { tokens, dispatchEvent } = useShellContext();
  const { read, tokenFor } = useReader(authProviderId);
  const isViewCounted = useRef(false);

  const isVisible = useScreenVisibility();
  const isSeen = useRef(isVisible);
  useEffect(() => {
    isSeen.current = isVisible;
  }, [isVisible]);

  const targetAuthProviderId = authProviderId ?? QUENTERRA_AUTH_PROVIDER_ID;
  const sentToken = url && tokenFor(url);
  const token = sentToken || tokens.accessTokens[targetAuthProviderId];

  async function loadFeed({ getFromCache, signal }: Read, url: string) {
    const needsPosition = isLocationBased(url) && !getFromCache;
    const response = await read<BlockPageFeed>({
      url: needsPosition ? fillPosition(url, await findPosition()) : url,
      impression: !isViewCounted.current,
      revalidate: true,
      getFromCache,
      signal,
    });
    // a church's own website may refuse with a web page, but no service of the platform does
    const isPlatform = targetAuthProviderId === QUENTERRA_AUTH_PROVIDER_ID;
    const answer = isPlatform ? response : { ...response, isFromNetwork: false };
    if (!getFromCache && !signal.aborted) {
      const isNew = !isViewCounted.current;
      isViewCounted.current = true;
      const hasExpired = sentToken && !isUsable(sentToken) && answer.renewal !== 'renewed';
      // signing in again gives nobody a right, and doesn't help if the token isn't sent to this URL
      const isSignedOut = !token || answer.renewal === 'refused' || hasExpired;
      const wantsAccess = isNew || isSeen.current;
      if (isRefused(answer) && PlatformBridge && isSignedOut && wantsAccess)
        dispatchEvent({ type: 'AUTHENTICATE_USER', openInNewTab: true, targetAuthProviderId });
    }
    const body = bodyOf(answer);
    if (!isFeed(body)) throw new LoadError({ status: NO_PAGE, data: null });
    return body;
  }

  const load = useLoad(url && ['page', url, authProviderId], loadFeed, {
    storedFirst: true,
    isPublic: !sentToken,
    retries: failure => !isFinal(failure),
  });
  useOnChange(token, load.reload);
  return load;
}
