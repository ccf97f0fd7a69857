export const RouteNames = {
  LiveChat: 'liveChat',
  MediaDetail: 'mediaDetail',
  MediaSeries: 'mediaSeries',
  NotFound: 'notFound',
  PledgeDetails: 'pledgeDetails',
  PledgeList: 'pledgeList',
} as const;

export type RouteName = (typeof RouteNames)[keyof typeof RouteNames];

/** Which screen opens first for a path of the shell. Of several that match, the first counts. */
export const Routes: { path: string; route: RouteName }[] = [
  { path: '/live', route: RouteNames.LiveChat },
  { path: '/media/d', route: RouteNames.MediaDetail },
  { path: '/media/l', route: RouteNames.MediaSeries },
  { path: '/account/giving/pledges', route: RouteNames.PledgeList },
  { path: '/notFound', route: RouteNames.NotFound },
];

const withoutQuery = (route: string) => route.split(/[?#]/, 1)[0];

/** The app's custom path may stand before the path, and an id after it. */
export const getRouteNameForPath = (route: string): RouteName =>
  Routes.find(({ path }) => `${withoutQuery(route)}/`.includes(`${path}/`))?.route ??
  RouteNames.NotFound;

/** The last part of a path: a short code with a title, or the id of a live stream. */
export const getIdInRoute = (route: string) => withoutQuery(route).split('/').at(-1)!;

/** The paths of all screens, for links between them. */
export function getScreenPaths(customPath: string): Record<RouteName, string> {
  const at = (path: string) => (customPath ? `${customPath}/${path}` : path);
  return {
    liveChat: at('live/:id'),
    mediaDetail: at('media/d/:id'),
    mediaSeries: at('media/l/:id'),
    pledgeDetails: at('account/giving/pledges/:id'),
    pledgeList: at('account/giving/pledges'),
    notFound: at('notFound'),
  };
}
