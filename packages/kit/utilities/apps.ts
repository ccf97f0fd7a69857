import settings from '#settings';

/** Whether this is the app whose search shows featured apps instead of its member apps. */
export const isAppKeyUMO = (appKey?: string) =>
  Boolean(appKey) && appKey!.toLowerCase() === settings.featuredAppsKey;
