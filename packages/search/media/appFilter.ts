import type { FavoriteApp } from '~/app/FavoriteAppsContext';
import { getMemberAppsContext } from '~/app/RootAppContext';
import i18n from '~/kit/i18n';
import type { ShellApp } from '~/kit/ShellData';
import type { AppRecord } from '~/service/AccountsService';

import { hasMediaSearch } from '../AppFeatureName';

export interface AppFilterOption {
  /** Two apps can have the same label, and two options the same value. */
  id: string;
  label: string;
  /** One app key, or several joined with ",". */
  value: string;
  /** Whether people can search the media of at least one of the apps. */
  searchable: boolean;
}

/** The apps that a command searches if it names none: the favourites and the current one. */
export const getDefaultAppFilterValue = (favoriteApps: FavoriteApp[], appKey?: string) =>
  [...new Set([...favoriteApps.map(({ appkey }) => appkey), appKey])].filter(Boolean).join(',');

/**
 * The apps whose media people can search: the current one, all favourites at once, and each other
 * favourite.
 */
export function initAppFilterOptions(
  { appKey, title, features }: Pick<ShellApp, 'appKey' | 'title' | 'features'>,
  rootApp: AppRecord | undefined,
  favoriteApps: FavoriteApp[],
): AppFilterOption[] {
  const own = { id: appKey, label: title, value: appKey, searchable: hasMediaSearch(features) };
  const others = favoriteApps
    .filter(({ appkey }) => appkey !== appKey)
    .map(favorite => ({
      id: favorite.appkey,
      label: favorite.title,
      value: favorite.appkey,
      searchable: favorite.is_media_search_enabled,
    }));
  if (others.length === 0) return [own];
  const all = {
    id: 'all',
    label: i18n.t('search:filterOptionAllFavorited', { context: getMemberAppsContext(rootApp) }),
    value: favoriteApps.map(({ appkey }) => appkey).join(','),
    searchable: others.some(({ searchable }) => searchable),
  };
  return [own, all, ...others];
}
