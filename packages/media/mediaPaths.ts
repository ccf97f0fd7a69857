/** The paths of media pages. The app's custom path comes first, as in `/grace/media/d/abc1234-title`. */

interface Coded {
  short_code?: string;
  slug?: string;
}

const join = (...parts: (string | undefined)[]) => `/${parts.filter(Boolean).join('/')}`;

const nameOf = ({ short_code, slug }: Coded) => [short_code, slug].filter(Boolean).join('-');

export const getMediaItemPath = (customPath: string, item: Coded) =>
  join(customPath, 'media/d', nameOf(item));

export const getMediaSeriesPath = (customPath: string, series: Coded) =>
  join(customPath, 'media/l', nameOf(series));

export const getLiveChatPath = (customPath: string, mediaItemId: string) =>
  join(customPath, 'live', mediaItemId);
