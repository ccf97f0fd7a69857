import { decodeStoreUrl } from '~/kit/KitAppUpdatePrompt';
import { useLoad } from '~/kit/loading/useLoad';
import { within } from '~/kit/utilities/within';
import { FeedsService } from '~/service/FeedsService';

const appStores =
  /^(https:\/\/((apps|itunes)\.apple|play\.google|(www\.)?amazon)\.com\/|(itms-appss?|market|amzn):\/\/)/i;

/** Short, because the hidden prompt already covers the app. */
const timeoutMs = 5000;

/**
 * Whether a URL leads to an app store, or to the page that the church has set for its app. Undefined
 * until this is known. Anybody can send a link that opens the update prompt, with any URL.
 */
export function useIsStorePage(url: string | undefined, appKey: string | undefined) {
  const isAppStore = Boolean(url) && appStores.test(decodeStoreUrl(url!));
  const setup = useLoad(
    !isAppStore && url && appKey && ['store-page', appKey, url],
    async (_, appKey, url) => {
      const response = await within(timeoutMs, FeedsService.getSetup({ appKey }));
      return response?.body?.constants?.app_store_url === url;
    },
    { isPublic: true },
  );
  if (isAppStore) return true;
  return url && appKey ? setup.data : false;
}
