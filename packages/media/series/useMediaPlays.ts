/*
 * Loads the user's progress in a set of items with one request and returns it as a map by item id.
 * Without a user, without items, or on the web while its player is switched off, the key is falsy
 * and the map stays empty. Updates of the progress in these items trigger a reload.
 */
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { hostPlatform } from '~/kit/host';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';

import { type MediaPlay, MediaPlayService } from '../MediaPlayService';
import type { MediaItem } from '../mediaRecords';
import { useProgressUpdates } from '../useProgressUpdates';

/** How far the signed-in user has played these items, by the id of the item. */
export function useMediaPlays(items: MediaItem[]): Partial<Record<string, MediaPlay>> {
  const { app, tokens, user } = useShellContext();
  const { appKey } = app;
  const webPlayer = useFeatureFlag(UNLEASH_TOGGLES.MEDIA_UNIVERSAL_PLAYER_IN_WEBSHELL);
  // On the web the flag must have loaded and be on. Until then no progress is asked for.
  const hasProgress = hostPlatform !== 'web' || (webPlayer.isReady && webPlayer.isEnabled);
  const userId = tokens.user && hasProgress && user?.id;
  const ids = items.map(({ id }) => id);

  const { data = {}, reload } = useLoad(
    userId && ids.length > 0 && ['media-plays', userId, ids],
    async ({ signal }, userId, ids) => {
      // Field names and ids are paired by position: for the ids `a` and `b`, the filter is
      // `media-item.id|media-item.id` with `a|b`. The page size equals the number of ids, which
      // leaves room for one record per item.
      const response = await MediaPlayService.getAll({
        appKey,
        signal,
        filters: [
          ['end-user.id', userId],
          ['app_key', appKey],
          [ids.map(() => 'media-item.id').join('|'), ids.join('|')],
        ],
        pages: [
          ['number', 1],
          ['size', ids.length],
        ],
      });
      const plays = bodyOf(response)?._embedded?.['media-plays'] ?? [];
      // If two records belong to the same item, the later one in the response wins.
      return Object.fromEntries(plays.map(play => [play._embedded?.['media-item']?.id, play]));
    },
    { keepsLast: false },
  );
  useProgressUpdates(ids, reload);
  return data;
}
