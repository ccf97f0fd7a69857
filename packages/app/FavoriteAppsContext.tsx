import { createContext, type ReactNode, useContext, useState } from 'react';

import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import type { ShellAction } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import type { ServiceError } from '~/kit/utilities/errorBodies';
import { getFavorites } from '~/service/FeedsService';

import { useRootAppContext } from './RootAppContext';

export interface FavoriteApp {
  /** The id of the favourite, not of the app. */
  tovid: string;
  title: string;
  appkey: string;
  is_home: boolean;
  is_media_search_enabled: boolean;
  image?: { url: string };
  /** Opens the app. */
  action?: ShellAction;
}

interface FavoriteItem {
  tovid: string;
  title: string;
  images?: { url: string }[];
  actions?: ShellAction[];
}

function toFavoriteApp({ tovid, title, images, actions }: FavoriteItem): FavoriteApp {
  const [action] = actions ?? [];
  return {
    tovid,
    title,
    appkey: action?.appkey ?? '',
    is_home: Boolean(action?.is_home),
    is_media_search_enabled: Boolean(action?.is_media_search_enabled),
    image: images?.[0],
    action,
  };
}

interface FavoriteApps {
  favoriteApps: FavoriteApp[];
  /** Loads the favourites from the service. Before the first call they come from the device alone. */
  reloadFavorites(): void;
  isLoading: boolean;
  /** Set when the last load failed. `favoriteApps` has the older ones then. */
  failure?: ServiceError;
}

const FavoriteAppsContext = createContext<FavoriteApps>({
  favoriteApps: [],
  reloadFavorites() {},
  isLoading: false,
});

export const useFavoriteAppsContext = () => useContext(FavoriteAppsContext);

/** The user's favourites among the members of the root app. Needs a `RootAppContextProvider`. */
export function FavoriteAppsProvider({ children }: { children?: ReactNode }) {
  const isContainer = Boolean(useRootAppContext()?.is_container);
  const { tokens } = useShellContext();
  const { getValidatedUserToken } = useValidatedUserToken();
  const [source, setSource] = useState<'device' | 'service'>('device');

  const favorites = useLoad(
    isContainer && ['favorite-apps', source],
    async ({ signal }, source) => {
      const getFromCache = source === 'device';
      const token = getFromCache ? tokens.user : await getValidatedUserToken();
      if (tokens.user && !token) return undefined; // a guest's empty list is not the user's
      const filters: [string, string][] = [['type', 'app']];
      const { items } = bodyOf(await getFavorites({ token, filters, getFromCache, signal })) ?? {};
      return (items as FavoriteItem[])?.map(toFavoriteApp) ?? (getFromCache ? [] : undefined);
    },
  );
  if (isContainer && favorites.status === 'loading') return null;

  const value = {
    favoriteApps: favorites.data ?? [],
    reloadFavorites: () => (source === 'service' ? favorites.reload() : setSource('service')),
    isLoading: favorites.isLoading,
    failure: favorites.failure,
  };
  return <FavoriteAppsContext value={value}>{children}</FavoriteAppsContext>;
}
