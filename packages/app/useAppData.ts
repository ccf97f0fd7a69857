import { createContext } from 'react';

import { useLoad } from '~/kit/loading/useLoad';
import { AccountsService, type AppRecord } from '~/service/AccountsService';

/** The record of the current app, inside an `ApplicationContextProvider`. */
export const CurrentApp = createContext<AppRecord | undefined>(undefined);

/** Loads the app's record. Shows the stored copy first. */
export const useAppData = (appKey?: string) =>
  useLoad(
    appKey && ['app', appKey],
    ({ getFromCache }, appKey) =>
      getFromCache ? AccountsService.getStoredApp(appKey) : AccountsService.getWholeApp(appKey),
    { storedFirst: true, isPublic: true, retries: true },
  );
