import { useLoad } from '~/kit/loading/useLoad';
import { useShellContext } from '~/kit/ShellContext';
import { MediaItemService } from '~/service/MediaItemService';

import { findByShortCode, shortCodeOf } from './findByShortCode';
import type { MediaItem } from './mediaRecords';
import { queryItemPage } from './pageQueries';

/** Loads a media item by the last part of its address. `data` is null if it doesn't exist. */
export function useMediaItem(id: string) {
  const { appKey } = useShellContext().app;
  return useLoad(
    id && ['media-item', shortCodeOf(id)],
    ({ getFromCache, signal }, shortCode) =>
      findByShortCode<MediaItem>({
        list: 'media-items',
        getFromCache,
        read: getFromCache =>
          MediaItemService.getAll({
            appKey,
            getFromCache,
            signal,
            ...queryItemPage(shortCode),
          }),
      }),
    { storedFirst: true, keepsLast: false, isPublic: true, retries: true },
  );
}
