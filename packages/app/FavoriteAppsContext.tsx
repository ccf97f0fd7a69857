import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';

import { useUserToken } from '~/auth/useUserToken';
import { bodyOf } from '~/kit/loading/bodyOf';
import { invalidate } from '~/kit/loading/invalidate';
import { useLoad } from '~/kit/loading/useLoad';
import type { ShellAction } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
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
  /** False until the service has sent the favourites, and after a failure. Then these are older ones. */
  isUpToDate: boolean;
}

const FavoriteAppsContext = createContext<FavoriteApps>({
  favoriteApps: [],
  reloadFavorites() {},
  isLoading: false,
  isUpToDate: false,
});

export const useFavoriteAppsContext = () => useContext(FavoriteAppsContext);

/**
 * The user's favourites among the members of the root app. Needs a `RootAppContextProvider`. Its
 * children wait for the first load, and stay when another person signs in.
 */
export function FavoriteAppsProvider({ children }: { children?: ReactNode }) {
  const isContainer = Boolean(useRootAppContext()?.is_container);
  const { tokens } = useShellContext();
  const getToken = useUserToken();
  const [source, setSource] = useState<'device' | 'service'>('device');

  const favorites = useLoad(
    isContainer && ['favorite-apps', source],
    async ({ signal }, source) => {
      const getFromCache = source === 'device';
      const token = getFromCache ? tokens.user : await getToken();
      if (tokens.user && !token) return undefined; // a guest's empty list is not the user's
      const filters: [string, string][] = [['type', 'app']];
      const { items } = bodyOf(await getFavorites({ token, filters, getFromCache, signal })) ?? {};
      if (!getFromCache) invalidate('favorite-apps', 'device'); // an open search shows them, too
      return (items as FavoriteItem[])?.map(toFavoriteApp) ?? (getFromCache ? [] : undefined);
    },
  );

  // the device keeps the favourites only for the token that has read them
  const followToken = useEffectEvent(() => {
    if (source === 'service') favorites.reload();
  });
  useEffect(() => followToken(), [tokens.user]);

  const [isStarted, setStarted] = useState(false);
  if (!isStarted) {
    if (isContainer && favorites.status === 'loading') return null;
    setStarted(true);
  }

  const isNew = favorites.status === 'ready' && !favorites.isPrevious && !favorites.failure;
  const value = {
    favoriteApps: favorites.data ?? [],
    reloadFavorites: () => (source === 'service' ? favorites.reload() : setSource('service')),
    isLoading: favorites.isLoading,
    isUpToDate: !isContainer || (source === 'service' && isNew),
  };
  return <FavoriteAppsContext value={value}>{children}</FavoriteAppsContext>;
}
