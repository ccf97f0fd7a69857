import { jsonOf } from '~/kit/loading/jsonOf';
import { usePages } from '~/kit/loading/usePages';
import { useShellContext } from '~/kit/ShellContext';
import { minDelay } from '~/kit/utilities/minDelay';
import { MediaItemService } from '~/service/MediaItemService';

import type { MediaItem } from '../mediaRecords';

export const PAGE_SIZE = 20;

/** Loads the published items of a series, without live streams, page by page. */
export function useSeriesItems(seriesId?: string) {
  const { appKey } = useShellContext().app;
  return usePages(
    seriesId && appKey && ['series-items', seriesId, appKey],
    async ({ page, ...read }, seriesId, appKey) => {
      const start = Date.now();
      const response = await MediaItemService.getAll({
        ...read,
        appKey,
        headers: { 'Collection-Total': 'include' }, // otherwise the response has no total
        filters: [
          ['media_series', seriesId],
          ['status', 'published'],
          ['broadcast.status|broadcast.status', 'null|on-demand'],
        ],
        pages: [
          ['number', page],
          ['size', PAGE_SIZE],
        ],
        includes: [
          'images',
          'audio.audio-outputs',
          'audio.video',
          'video.video-outputs',
          'document',
        ],
        sorts: ['-position'],
      });
      const { _embedded, total = 0 } = jsonOf(response);
      // the loader below the list must not flash
      if (page > 1) await new Promise<void>(callback => minDelay({ start, callback }));
      const items: MediaItem[] = _embedded?.['media-items'] ?? [];
      return { items, next: page * PAGE_SIZE < total ? page + 1 : undefined };
    },
    { storedFirst: true, keepsLast: false, isPublic: true },
  );
}
