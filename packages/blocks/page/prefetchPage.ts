import { hasTokens } from '~/auth/hasTokens';
import { AccountsService } from '~/service/AccountsService';
import { getCachedResponse } from '~/service/CacheService';
import { downloadUrl } from '~/service/Downloader';
import { prefetch } from '~/service/prefetch';

import { isLocationBased } from './location';

/** Only for guests: a signed-in user's page must be requested with their token. */
async function prefetchFeed(url: string, appKey: string) {
  if (isLocationBased(url) || (await hasTokens()) || (await getCachedResponse({ url }))) return;
  prefetch(url, () => downloadUrl({ url, options: { appKey } }));
}

/**
 * Requests the app and the page for a new visitor while the browser still downloads the scripts that
 * render them. Does nothing for what the device has stored already.
 */
export function prefetchPage({ appKey, url }: { appKey?: string; url?: string }) {
  if (!appKey) return;
  void AccountsService.prefetchApp(appKey);
  if (url) void prefetchFeed(url, appKey);
}
