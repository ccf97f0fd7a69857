import { DefaultTheme, type LinkingOptions, NavigationContainer } from '@react-navigation/native';
import debug from 'debug';
import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { hostPlatform } from '~/kit/host';
import { StartLoader } from '~/kit/loader/StartStates';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { BasicNavigator } from '~/kit/navigation/BasicNavigator';
import { Stack } from '~/kit/navigation/Stack';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';

import { MediaItemPage, MediaSeriesPage } from './MediaPages';
import { nativeShellScreenOptions } from './NativeShellHeader';
import { NotFoundRoute } from './NotFoundRoute';
import { getRouteNameForPath, getScreenPaths, type RouteName, RouteNames } from './routeTable';
import { useRouteIdParam } from './useRouteIdParam';

const log = debug('keld:nativeShell:moduleCommand:route');

interface RouteProps {
  /** The path with which the shell has opened the stack. */
  route: string;
}

/** The chat is large, and the other screens don't need it. */
const LiveChat = loadWhenStarted(
  async () => (await import('~/liveChat/LiveChatScreen')).LiveChatScreen,
  StartLoader,
).StartedRoot as ComponentType<{ mediaItemId: string }>;

const MediaDetailRoute = ({ route }: RouteProps) => <MediaItemPage id={useRouteIdParam(route)} />;

const MediaSeriesRoute = ({ route }: RouteProps) => <MediaSeriesPage id={useRouteIdParam(route)} />;

/** The pledges are loaded like the chat. */
const PledgeHistoryRoute = loadWhenStarted(
  async () => (await import('~/giving/pledges/pledgeRoutes')).PledgeHistoryRoute,
  StartLoader,
).StartedRoot as ComponentType<RouteProps>;
const PledgeDetails = loadWhenStarted(
  async () => (await import('~/giving/pledges/pledgeRoutes')).PledgeDetailsRoute,
  StartLoader,
).StartedRoot as ComponentType<{ id: string }>;

const PledgeDetailsRoute = ({ route }: RouteProps) => <PledgeDetails id={useRouteIdParam(route)} />;

function LiveChatRoute({ route }: RouteProps) {
  const id = useRouteIdParam(route);
  return id ? <LiveChat mediaItemId={id} /> : <NotFoundRoute />;
}

const screens: Record<RouteName, ComponentType<RouteProps>> = {
  liveChat: LiveChatRoute,
  mediaDetail: MediaDetailRoute,
  mediaSeries: MediaSeriesRoute,
  pledgeDetails: PledgeDetailsRoute,
  pledgeList: PledgeHistoryRoute,
  notFound: NotFoundRoute,
};

/** Their headers have dark icons, because the pages are light. */
const lightScreens: string[] = [
  RouteNames.PledgeDetails,
  RouteNames.PledgeList,
] satisfies RouteName[];

/** The root "NativeShell" with a route: a stack that begins with the screen for this path. */
export function RouteRoot(props: LaunchProps & { theme?: string }) {
  const { route = '' } = props.moduleCommand ?? {};
  log('Launching Native Shell App', route);
  const backgroundColor = props.theme === 'dark' ? KitColors.N1000 : KitColors.N0;
  return (
    <BasicNavigator style={[styles.root, { backgroundColor }]}>
      <ApplicationContextProvider {...props}>
        <NativeShellNavigator route={route} />
      </ApplicationContextProvider>
    </BasicNavigator>
  );
}

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/**
 * Whether this page's address is that of a screen. Then the address follows when people go on to
 * other screens. A page of another website that contains our root keeps its address.
 */
const isOwnPage = () =>
  hostPlatform === 'web' && getRouteNameForPath(location.pathname) !== RouteNames.NotFound;

function NativeShellNavigator({ route }: RouteProps) {
  const { customPath } = useShellContext().url;
  const linking: LinkingOptions<Record<string, object>> = {
    enabled: isOwnPage(),
    prefixes: [],
    config: { screens: getScreenPaths(customPath) },
  };
  return (
    <NavigationContainer theme={theme} linking={linking} documentTitle={{ enabled: false }}>
      <Stack.Navigator
        initialRouteName={getRouteNameForPath(route)}
        screenOptions={nativeShellScreenOptions}>
        {Object.entries(screens).map(([name, Screen]) => (
          <Stack.Screen
            key={name}
            name={name}
            initialParams={lightScreens.includes(name) ? { topNavIconTheme: 'dark' } : undefined}
            getId={({ params }) => (params as { id?: string })?.id}>
            {() => <Screen route={route} />}
          </Stack.Screen>
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
