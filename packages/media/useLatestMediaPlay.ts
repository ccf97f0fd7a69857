import { useEffect, useEffectEvent } from 'react';

import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useLoad } from '~/kit/loading/useLoad';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { useShellContext } from '~/kit/ShellContext';

import { FetchMediaPlayByUserAndMediaItem } from './mediaPlays';
import { type MediaPlay } from './MediaPlayService';

/**
 * How far the signed-in user got in a media item, as the service knows it now: also after they come
 * back to the screen, and after the player has told the service more.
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

  // under the player, which tells of each step, the screen waits until people come back
  const isVisible = useScreenVisibility();
  const follow = useEffectEvent((change?: { data?: MediaPlay }) => {
    if (isVisible && change?.data?._embedded?.['media-item']?.id === mediaItemId) reload();
  });
  useEffect(
    () =>
      EventService.addListener(
        EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE,
        change => follow(change),
        'useLatestMediaPlay',
      ),
    [],
  );

  return { mediaPlay: data ?? undefined, isLoading: isLoading && status === 'loading' };
}
