import {
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from '@react-navigation/native';
import {
  type ComponentProps,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
} from 'react';
import { Platform } from 'react-native';

import { canLeaveRoot } from '../canLeaveRoot';
import { setHostedAppIsAtRoot } from '../NativeHelpers';
import { useScreenVisibility } from '../ScreenVisibility';
import {
  createPageLinking,
  type PageAddress,
  readQuery,
  type StackAddress,
} from './createPageLinking';
import { LeftNavButton } from './LeftNavButton';
import { OnceFocused } from './OnceFocused';
import { PageContainer } from './PageContainer';
import {
  type AddressedPage,
  createPagePaths,
  FindPageContext,
  getPathParams,
  type PagePaths,
  type PathState,
} from './pagePaths';
import { Stack } from './Stack';
import { useNavigationTheme } from './useNavigationTheme';
import { useRouter } from './useRouter';

type ScreenOptions = ComponentProps<typeof Stack.Screen>['options'];

type PageParams = Record<string, string>;

export interface Page extends AddressedPage {
  title?: string;
  /** Options of the header and of the transition, as in React Navigation. */
  options?: ScreenOptions;
  /** Gets the parameters of the path and of the query. */
  render(params: PageParams): ReactNode;
}

export type PageTable = Record<string, Page>;

interface PagesProps extends PageAddress {
  /** The pages by their names. */
  pages: PageTable;
  /** The first page. It is also below every other one that an address opens. */
  home?: string;
  /** The page to start with instead, such as that of a command. An address that names a page wins. */
  first?: { name: string; params?: object };
  /** Options for all pages. */
  options?: ScreenOptions;
}

/** The address of the stack around a component, unless the browser's address belongs to others. */
const AddressContext = createContext<(StackAddress & { paths: PagePaths }) | undefined>(undefined);

/**
 * A stack of pages, each with its path, title and content in one row. Pages open others with
 * `useRouter`. The left button goes back, and on the first page it closes the root. One stack may stand
 * inside a page of another.
 */
export const Pages = (props: PagesProps) =>
  useContext(NavigationContainerRefContext) ? <InnerPages {...props} /> : <RootPages {...props} />;

const isAtRoot = (state?: PathState): boolean =>
  !state || (!state.index && isAtRoot(state.routes[0].state));

/** What opens first. The page of the address wins over that of a command. */
function getStart({ pages, home, first }: PagesProps, addressed?: PathState) {
  const isNamed = addressed && (!first || addressed.routes.at(-1)!.name !== home);
  return isNamed ? addressed : { routes: [first ?? { name: home ?? Object.keys(pages)[0] }] };
}

function RootPages(props: PagesProps) {
  const theme = useNavigationTheme();
  const [{ linking, addressed, address, paths }] = useState(() => createPageLinking(props));
  const [start] = useState(() => getStart(props, addressed));
  const [isFirst, setFirst] = useState(true);
  const isVisible = useScreenVisibility();
  useEffect(() => {
    // the shell takes it for the screen in front
    if (isVisible) setHostedAppIsAtRoot(isFirst);
  }, [isFirst, isVisible]);
  return (
    <PageContainer
      theme={theme}
      linking={linking}
      initialState={start}
      onStateChange={state => setFirst(isAtRoot(state))}>
      <AddressContext value={address && { ...address, paths }}>
        <FindPageContext value={paths.findPage}>
          <PageStack {...props} />
        </FindPageContext>
      </AddressContext>
    </PageContainer>
  );
}

function InnerPages(props: PagesProps) {
  const { pages, home, pathParam } = props;
  const route = useContext(NavigationRouteContext);
  const outer = useContext(AddressContext);
  const findOuterPage = useContext(FindPageContext);
  const [paths] = useState(() => createPagePaths(pages, home));
  const read = () => paths.readState(readQuery(pathParam!));
  const address = outer && pathParam ? { ...outer, paths, read } : undefined;
  const [start] = useState(() => {
    // while a page opens, the browser still has the address of the one before
    const isShown = () => {
      const shown = outer?.read();
      return shown && outer?.paths.getPath(shown) === outer?.paths.getPath({ routes: [route!] });
    };
    return getStart(props, address && isShown() ? read() : undefined);
  });
  const key = route?.key;
  const innerStacks = outer?.innerStacks;
  useLayoutEffect(() => {
    if (pathParam) innerStacks?.set(key, { pathParam, paths });
  }, [innerStacks, key, pathParam, paths]);
  return (
    <AddressContext value={address}>
      <FindPageContext value={path => paths.findPage(path) ?? findOuterPage(path)}>
        <PageStack {...props} start={start} />
      </FindPageContext>
    </AddressContext>
  );
}

function PageStack({ pages, home, options, start }: PagesProps & { start?: PathState }) {
  return (
    <Stack.Navigator
      initialRouteName={home}
      UNSTABLE_router={
        start &&
        (router => ({
          getInitialState: config => router.getRehydratedState(start as never, config),
        }))
      }
      screenOptions={screen => ({
        headerShadowVisible: false,
        headerTitleStyle,
        headerLeft: () => <BackButton />,
        ...(typeof options === 'function' ? options(screen) : options),
      })}>
      {Object.entries(pages).map(([name, { title = '', render, ...page }]) => (
        <Stack.Screen
          key={name}
          name={name}
          getId={({ params = {} }: { params?: object }) =>
            getPathParams(page)
              .map(param => (params as PageParams)[param])
              .join('/') || undefined
          }
          options={screen => ({
            title,
            ...(typeof page.options === 'function' ? page.options(screen) : page.options),
          })}>
          {({ route }) => <OnceFocused>{render((route.params ?? {}) as PageParams)}</OnceFocused>}
        </Stack.Screen>
      ))}
    </Stack.Navigator>
  );
}

/** Goes back, and on the first page closes the root. On a web page, nothing can close it. */
export function BackButton(props: ComponentProps<typeof LeftNavButton>) {
  const { back } = useRouter();
  const canGoBack = useContext(NavigationContext)?.canGoBack();
  return canGoBack || canLeaveRoot ? <LeftNavButton {...props} onPress={back} /> : null;
}

const headerTitleStyle = {
  fontSize: Platform.OS === 'ios' ? 17 : 18,
  fontWeight: '700',
  fontFamily: Platform.select({ web: 'inherit' }),
} as const;
