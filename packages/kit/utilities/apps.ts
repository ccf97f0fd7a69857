import settings from '#settings';

import { getEnvironment } from '../environment';

/** Whether this is the app whose search shows featured apps instead of its member apps. */
export const isAppKeyUMO = (appKey?: string) =>
  Boolean(appKey) && appKey!.toLowerCase() === settings.featuredAppsKey;

/** What the shell shows while it changes to another app. */
export function getAppStates(appKey?: string, title?: string) {
  if (!appKey) return undefined;
  const icon = `${getEnvironment().imagesHost}/images/cdn/${appKey}/{width}/{height}/ios/circle.png`;
  return {
    loading: {
      title: title ? `Loading ${title}...` : 'Loading...',
      images: [{ url: icon, type: 'icon_circle', templated: true, aspectRatio: 1 }],
    },
  };
}
