import { hasTokens } from '~/auth/hasTokens';
import { AccountsService } from '~/service/AccountsService';
import { getCachedResponse } from '~/service/CacheService';
import { downloadUrl } from '~/service/Downloader';
import { beginRead } from '~/service/headStart';

import { isLocationBased } from './location';

/** Asks for a page that everybody may see, unless the device has it or knows a user. */
async function beginFeed(url: string, appKey: string) {
  if (isLocationBased(url) || (await hasTokens()) || (await getCachedResponse({ url }))) return;
  beginRead(url, () => downloadUrl({ url, options: { appKey } }));
}

/**
 * Asks the services for what somebody waits for who opens an app's page for the first time, while
 * the scripts that show it are still loading. The page then finds it on the device.
 */
export function beginPage({ appKey, url }: { appKey?: string; url?: string }) {
  if (!appKey) return;
  void AccountsService.beginApp(appKey);
  if (url) void beginFeed(url, appKey);
}
