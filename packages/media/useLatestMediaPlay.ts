import { useEffect, useEffectEvent } from 'react';

import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useLoad } from '~/kit/loading/useLoad';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';

import { FetchMediaPlayByUserAndMediaItem } from './mediaPlays';
import { type MediaPlay } from './MediaPlayService';

/**
 * Loads the signed-in user's playback progress in a media item. Loads it again when the user
 * returns to the screen, and when the player has saved new progress.
 */
export function useLatestMediaPlay(mediaItemId: string) {
  const { app, tokens, user } = useShellContext();
  const userId = tokens.user && user?.id;
  const { data, status, isLoading, reload } = useLoad(
    userId && mediaItemId && ['media-play', userId, mediaItemId],
    ({ signal }, userId, mediaItemId) =>
      FetchMediaPlayByUserAndMediaItem({ appKey: app.appKey, userId, mediaItemId, signal }),
    { keepsLast: false },
  );
  useOnReturn(reload);

  // while the player covers the screen, it saves often: the load can wait until the user returns
  const isVisible = useScreenVisibility();
  const reloadFor = useEffectEvent((update?: { data?: MediaPlay }) => {
    if (isVisible && update?.data?._embedded?.['media-item']?.id === mediaItemId) reload();
  });
  useEffect(
    () =>
      EventService.addListener(
        EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE,
        update => reloadFor(update),
        'useLatestMediaPlay',
      ),
    [],
  );

  return { mediaPlay: data ?? undefined, isLoading: isLoading && status === 'loading' };
}
