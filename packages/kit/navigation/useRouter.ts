import {
  getActionFromState,
  getStateFromPath,
  LinkingContext,
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from '@react-navigation/native';
import debug from 'debug';
import { type ContextType, useContext } from 'react';

import { hostPlatform } from '../host';
import { dismissHostedModal } from '../NativeHelpers';

const log = debug('umo:kit:navigation:useRouter');

export interface Router<Params> {
  /** Opens the screen that belongs to a path, or returns to it with the new parameters. */
  push(path: string): void;
  /** From the first screen it leads out of the stack: the shell's modal around it closes. */
  back(): void;
  /** What the path and its query say, and whatever else the screen was opened with. */
  params: Partial<Params>;
  /** Does nothing: screens follow their data by themselves. */
  refresh(): void;
}

/** Moves between screens by their paths, which the `linking` of the navigation container holds. */
export function useRouter<Params extends object = Record<string, string>>(): Router<Params> {
  const container = useContext(NavigationContainerRefContext);
  const screen = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const linking = useContext(LinkingContext);

  const ways = container ? inStack(container, screen ?? container, linking) : onPage;
  const params = container ? route?.params : getPageParams();
  return { ...ways, params: (params ?? {}) as Partial<Params>, refresh() {} };
}

type Container = NonNullable<ContextType<typeof NavigationContainerRefContext>>;

const inStack = (
  container: Container,
  navigation: Pick<Container, 'isFocused' | 'canGoBack' | 'goBack'>,
  linking: ContextType<typeof LinkingContext>,
) => ({
  push(path: string) {
    const { config, getStateFromPath: read = getStateFromPath } = linking.options ?? {};
    const state = read(path, config);
    const action = state && getActionFromState(state, config);
    if (!action) return onPage.push(path);
    // or a screen that is open already would open a second time
    if (action.type === 'NAVIGATE') Object.assign(action.payload, { pop: true });
    container.dispatch({ ...action, target: container.getRootState()?.key });
  },
  back() {
    // the second press of a double one comes from a screen that is leaving already
    if (!navigation.isFocused()) return;
    if (navigation.canGoBack()) navigation.goBack();
    else dismissHostedModal();
  },
});

/** A web page that shows a screen without a stack, or that has other pages beside the stack's. */
const onPage = {
  push(path: string) {
    if (hostPlatform !== 'web') return log('no screen has the path', path);
    // with the origin in front, no path can lead to another host
    location.assign(`${location.origin}/${path.replace(/^\/+/, '')}`);
  },
  back() {
    if (hostPlatform === 'web' && history.length > 1) history.back();
    else dismissHostedModal();
  },
};

const getPageParams = () =>
  hostPlatform === 'web' ? Object.fromEntries(new URLSearchParams(location.search)) : {};
