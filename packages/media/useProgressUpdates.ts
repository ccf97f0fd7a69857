import { useEffect, useEffectEvent } from 'react';

import { EVENT_SERVICE_EVENTS, EventService } from '~/kit/EventService';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { useScreenVisibility } from '~/kit/ScreenVisibility';

import type { MediaPlay } from './MediaPlayService';

/**
 * Calls `reload` when the progress in one of these media items may have changed: when the user returns
 * to the screen, and when the player has saved new progress.
 */
export function useProgressUpdates(mediaItemIds: string[], reload: () => void) {
  useOnReturn(reload);

  // the player saves often while it covers the screen: the load can wait until the user returns
  const isVisible = useScreenVisibility();
  const reloadFor = useEffectEvent((update?: { data?: MediaPlay }) => {
    const id = update?.data?._embedded?.['media-item']?.id;
    if (isVisible && id && mediaItemIds.includes(id)) reload();
  });
  useEffect(
    () =>
      EventService.addListener(
        EVENT_SERVICE_EVENTS.UPDATED_MEDIA_PLAY_RESOURCE,
        update => reloadFor(update),
        'useProgressUpdates',
      ),
    [],
  );
}
