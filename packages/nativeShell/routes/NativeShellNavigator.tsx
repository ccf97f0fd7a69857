/*
 * Defines the pages of the shell's stack and mounts them. RouteRoot takes the route out of the
 * launch command, findPage matches it against the `pages` table, and Pages opens the result first.
 * The render functions then get the id from the page's parameters.
 */
import debug from 'debug';
import type { ComponentType } from 'react';

import { AppRoot } from '~/app/AppRoot';
import type { LaunchProps } from '~/app/LaunchProps';
import { StartLoader } from '~/kit/loader/StartStates';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { Pages, type PageTable } from '~/kit/navigation/Pages';
import { useShellContext } from '~/kit/ShellContext';
import type { Theme } from '~/kit/ThemeContext';

import { findPage } from './findPage';
import { MediaItemPage, MediaSeriesPage } from './MediaPages';
import { getHeader } from './NativeShellHeader';
import { NotFoundRoute } from './NotFoundRoute';

const log = debug('keld:nativeShell:moduleCommand:route');

/** The chat and the pledges are large, and the other pages don't need them. */
const LiveChat = loadWhenStarted(
  async () => (await import('~/liveChat/LiveChatScreen')).LiveChatScreen,
  StartLoader,
).StartedRoot as ComponentType<{ mediaItemId: string }>;
const PledgeList = loadWhenStarted(
  async () => (await import('~/giving/pledges/pledgeRoutes')).PledgeHistoryRoute,
  StartLoader,
).StartedRoot;
const PledgeDetails = loadWhenStarted(
  async () => (await import('~/giving/pledges/pledgeRoutes')).PledgeDetailsRoute,
  StartLoader,
).StartedRoot as ComponentType<{ id: string }>;

/**
 * These are only defaults: a page's own parameters win, as when useMessageHeader sets
 * `showHeaderRight` to false.
 */
const mediaHeader = getHeader({ showHeaderRight: true });
/** The pledges are always light. */
const lightHeader = getHeader({ topNavIconTheme: 'dark' });

/**
 * The order counts, because findPage drops '/:id' and takes the first match. Both pledge paths
 * become 'account/giving/pledges', so a launch at '/account/giving/pledges/7' opens pledgeList
 * with the id '7'.
 */
export const pages = {
  liveChat: {
    path: 'live/:id',
    // it has its own buttons, in the player
    options: { headerShown: false, animation: 'slide_from_bottom' },
    // The id is empty when the route ends in a slash, as '/live/' does.
    render: ({ id }) => (id ? <LiveChat mediaItemId={id} /> : <NotFoundRoute />),
  },
  mediaDetail: {
    path: 'media/d/:id',
    query: ['autoplay', 't'],
    options: mediaHeader,
    // MediaItemPage handles an empty id itself.
    render: ({ id }) => <MediaItemPage id={id} />,
  },
  mediaSeries: {
    path: 'media/l/:id',
    options: mediaHeader,
    render: ({ id }) => <MediaSeriesPage id={id} />,
  },
  pledgeList: {
    path: 'account/giving/pledges',
    options: lightHeader,
    render: () => <PledgeList />,
  },
  pledgeDetails: {
    path: 'account/giving/pledges/:id',
    query: ['title'],
    options: lightHeader,
    render: ({ id }) => <PledgeDetails id={id} />,
  },
  notFound: { path: 'notFound', render: () => <NotFoundRoute /> },
} satisfies PageTable;

interface RouteRootProps extends LaunchProps {
  theme?: Theme;
}

/** The root "NativeShell" with a route: a stack that begins with the page for this path. */
export function RouteRoot(props: RouteRootProps) {
  // Without a command or route this is '', which matches no path, so findPage falls back to
  // 'notFound'.
  const { route = '' } = props.moduleCommand ?? {};
  log('Launching Native Shell App', route);
  return (
    <AppRoot {...props}>
      <RoutePages route={route} />
    </AppRoot>
  );
}

function RoutePages({ route }: { route: string }) {
  // findPage doesn't need this prefix, since it looks for a page's path anywhere in the route.
  const { customPath } = useShellContext().url;
  return (
    <Pages
      pages={pages}
      pathPrefix={customPath}
      first={findPage(route, pages)}
      options={getHeader()}
    />
  );
}
