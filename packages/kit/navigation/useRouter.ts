import {
  CommonActions,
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
import { FindPageContext, type PagePaths } from './pagePaths';

const log = debug('umo:kit:navigation:useRouter');

export interface Router<Params> {
  /** Opens the screen for a path. If it is open already, returns to it with the new parameters. */
  push(path: string): void;
  /** The same by the name of a screen. */
  open(name: string, params?: object): void;
  /** Goes back. On the first screen of the stack it closes the shell's modal. */
  back(): void;
  /** The parameters from the path, from its query and from the navigation. */
  params: Partial<Params>;
  /** Removes parameters from this page and its address, so that neither a reload nor "Back" uses them again. */
  removeParams(...names: (keyof Params & string)[]): void;
  /** Does nothing, because screens re-render by themselves when their data changes. */
  refresh(): void;
}

/** Navigates by paths. The `linking` option of the navigation container maps them to screens. */
export function useRouter<Params extends object = Record<string, string>>(): Router<Params> {
  const container = useContext(NavigationContainerRefContext);
  const screen = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const linking = useContext(LinkingContext);
  const findPage = useContext(FindPageContext);

  const actions = container ? inStack(container, screen ?? container, linking, findPage) : onPage;
  const params = container ? route?.params : getPageParams();

  function removeParams(...names: string[]) {
    if (!container) return onPage.removeParams(names);
    const removed = Object.fromEntries(names.map(name => [name, undefined]));
    screen?.setParams(removed as object);
  }

  return { ...actions, params: (params ?? {}) as Partial<Params>, removeParams, refresh() {} };
}

type Container = NonNullable<ContextType<typeof NavigationContainerRefContext>>;

function inStack(
  container: Container,
  navigation: Pick<Container, 'isFocused' | 'canGoBack' | 'goBack' | 'dispatch'>,
  linking: ContextType<typeof LinkingContext>,
  findPage: PagePaths['findPage'],
) {
  // `pop` returns to a screen that is open already, instead of opening it a second time
  const open = (name: string, params?: object) =>
    navigation.dispatch(CommonActions.navigate(name, params, { pop: true }));

  return {
    open,
    push(path: string) {
      const page = findPage(path);
      if (page) return open(page.name, page.params);
      const { config, getStateFromPath: read = getStateFromPath } = linking.options ?? {};
      const state = read(path, config);
      const action = state && getActionFromState(state, config);
      if (!action) return onPage.push(path);
      if (action.type === 'NAVIGATE') Object.assign(action.payload, { pop: true });
      container.dispatch({ ...action, target: container.getRootState()?.key });
    },
    back() {
      // ignores the second press of a double press, when this screen is already closing
      if (!navigation.isFocused()) return;
      if (navigation.canGoBack()) navigation.goBack();
      else dismissHostedModal();
    },
  };
}

/** Navigation in web pages: for screens without a stack, and for paths that no screen has. */
const onPage = {
  push(path: string) {
    if (hostPlatform !== 'web') return log('no screen has the path', path);
    // the origin in front makes sure that no path leads to another host
    location.assign(`${location.origin}/${path.replace(/^\/+/, '')}`);
  },
  open: (name: string) => log('no screen has the name', name),
  back() {
    if (hostPlatform === 'web' && history.length > 1) history.back();
    else dismissHostedModal();
  },
  removeParams(names: string[]) {
    if (hostPlatform !== 'web') return;
    const address = new URL(location.href);
    const present = names.filter(name => address.searchParams.has(name));
    if (!present.length) return; // browsers allow only a few changes in a short time
    for (const name of present) address.searchParams.delete(name);
    history.replaceState(history.state, '', address);
  },
};

const getPageParams = () =>
  hostPlatform === 'web' ? Object.fromEntries(new URLSearchParams(location.search)) : {};
