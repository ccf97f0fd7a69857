/*
 * Fetches the items of a series one page at a time and tells `usePages` which page comes next.
 * Nothing is requested until both the series id and the app key are known, and both are part of
 * the key, so another series has its own pages.
 */
import { jsonOf } from '~/kit/loading/jsonOf';
import { usePages } from '~/kit/loading/usePages';
import { useShellContext } from '~/kit/ShellContext';
import { minDelay } from '~/kit/utilities/minDelay';
import { MediaItemService } from '~/service/MediaItemService';

import type { MediaItem } from '../mediaRecords';
import { PAGE_SIZE, querySeriesItems } from '../pageQueries';

/** Loads the items of a series page by page. */
export function useSeriesItems(seriesId?: string) {
  const { appKey } = useShellContext().app;
  return usePages(
    seriesId && appKey && ['series-items', seriesId, appKey],
    async ({ page, ...read }, seriesId, appKey) => {
      // Taken before the request, so that its time counts towards the minimum delay.
      const start = Date.now();
      const response = await MediaItemService.getAll({
        ...read,
        appKey,
        ...querySeriesItems(seriesId, page),
      });
      const { _embedded, total = 0 } = jsonOf(response);
      // the loader below the list must not flash
      if (page > 1) await new Promise<void>(callback => minDelay({ start, callback }));
      const items: MediaItem[] = _embedded?.['media-items'] ?? [];
      // With a page size of 20 and a total of 45, pages 1 and 2 lead on and page 3 ends the list,
      // as 60 is not below 45. A missing total counts as 0 and ends it after the first page.
      return { items, next: page * PAGE_SIZE < total ? page + 1 : undefined };
    },
    { storedFirst: true, keepsLast: false, isPublic: true },
  );
}
