import { hasTokens } from '~/auth/hasTokens';
import type { Theme } from '~/kit/ThemeContext';
import { AccountsService } from '~/service/AccountsService';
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

/** Only for guests: a signed-in user's page must be requested with their token. */
async function prefetchFeed({ url = '', appKey, theme }: LaunchedPage, early?: EarlyPage) {
  if (isLocationBased(url) || (await hasTokens()) || (await getCachedResponse({ url }))) return;
  prefetch(url, async () => {
    const answer = await downloadUrl({ url, options: { appKey }, sent: early?.response });
    if (early && isFeed(answer.body)) showFirstWords(early, answer.body, theme);
    return answer;
  });
}

/**
 * Requests the app and the page for a new visitor while the browser still downloads the scripts that
 * render them. Does nothing for what the device has stored already.
 */
export function prefetchPage(page: LaunchedPage, early?: EarlyPage) {
  if (!page.appKey) return;
  void AccountsService.prefetchApp(page.appKey);
  if (page.url) void prefetchFeed(page, early);
}
