import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { FetchMediaPlayByUserAndMediaItem } from './mediaPlays';
import { useProgressUpdates } from './useProgressUpdates';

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
    { keepsLast: false, retries: true },
  );
  useProgressUpdates([mediaItemId], reload);
  return { mediaPlay: data ?? undefined, isLoading: isLoading && status === 'loading' };
}
