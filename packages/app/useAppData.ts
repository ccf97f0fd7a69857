import { useLoad } from '~/kit/hooks/useLoad';
import { AccountsService } from '~/service/AccountsService';

const allParts = {
  includeAppStoreInfo: true,
  includeBranding: true,
  includeFeatures: true,
  includeContainerAppInfo: true,
  includeWebApp: true,
};

/** The app's record: as the device knows it, then as it is. */
export const useAppData = (appKey?: string) =>
  useLoad(
    appKey,
    async ({ getFromCache }) => ({
      body: getFromCache
        ? await AccountsService.getStoredApp(appKey!)
        : await AccountsService.getApp(appKey!, allParts),
    }),
    { storedFirst: true },
  );
