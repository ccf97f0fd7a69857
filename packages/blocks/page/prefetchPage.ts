import type { Theme } from '~/kit/ThemeContext';
import { getCachedResponse } from '~/service/CacheService';
import { downloadUrl } from '~/service/Downloader';
import { prefetch } from '~/service/prefetch';

import { isFeed } from '../BlockData';
import { type EarlyPage, showFirstWords } from '../firstWords/firstWords';
import { isLocationBased } from './location';

/** The props of a root that say which page it shows. */
export interface LaunchedPage {
  appKey?: string;
  url?: string;
  theme?: Theme;
}

/** Requests a page for a guest, unless the device has stored it. */
export async function prefetchPage({ url, appKey, theme }: LaunchedPage, early?: EarlyPage) {
  if (!url || isLocationBased(url) || (await getCachedResponse({ url }))) return;
  prefetch(url, async () => {
    const answer = await downloadUrl({ url, options: { appKey }, sent: early?.response });
    if (early && isFeed(answer.body)) showFirstWords(early, answer.body, theme);
    return answer;
  });
}
