import settings from '#settings';

import { getEnvironment } from '../environment';

/** Whether it is the app whose search shows featured apps instead of member apps. */
export const isAppKeyUMO = (appKey?: string) =>
  Boolean(appKey) && appKey!.toLowerCase() === settings.featuredAppsKey;

/** URL template of an app's round icon, for `parseImageUrl`. */
export const getAppIconUrl = (appKey: string) =>
  `${getEnvironment().imagesHost}/images/cdn/${appKey}/{width}/{height}/ios/circle.png`;

export const getWebAppUrl = (appKey: string) =>
  `${getEnvironment().host}/u/-${encodeURIComponent(appKey)}`;

/** The page of an app's website on which people give. */
export const getGivingPage = (appKey: string) =>
  `${getEnvironment().newGivingHost}/u/-${appKey}/give`;

/** What the shell shows while it switches to another app. */
export function getAppStates(appKey?: string, title?: string) {
  if (!appKey) return undefined;
  return {
    loading: {
      title: title ? `Loading ${title}...` : 'Loading...',
      images: [
        { url: getAppIconUrl(appKey), type: 'icon_circle', templated: true, aspectRatio: 1 },
      ],
    },
  };
}
