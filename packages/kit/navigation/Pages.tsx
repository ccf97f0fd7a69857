import {
  NavigationContainer,
  NavigationContext,
  NavigationIndependentTree,
} from '@react-navigation/native';
import { type ComponentProps, type ReactNode, useContext, useEffect, useState } from 'react';
import { Platform } from 'react-native';

import { setHostedAppIsAtRoot } from '../NativeHelpers';
import {
  type AddressedPage,
  createPageLinking,
  getPathParams,
  type PageAddress,
} from './createPageLinking';
import { LeaveContext } from './LeaveContext';
import { LeftNavButton, LeftNavType } from './LeftNavButton';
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

interface PagesProps extends PageAddress {
  /** The pages by their names. */
  pages: Record<string, Page>;
  /** The first page. It is also below every other one that an address opens. */
  home?: string;
  /** The page to start with instead, such as that of a command. An address that names a page wins. */
  first?: { name: string; params?: object };
  /** Options for all pages. */
  options?: ScreenOptions;
}

/**
 * A stack of pages, each with its path, title and content in one row. Pages open others with
 * `useRouter`. The left button goes back, and on the first page it leaves the stack.
 */
export function Pages({ pages, home, first, options, ...address }: PagesProps) {
  const theme = useNavigationTheme();
  const outside = useContext(NavigationContext);
  const { back } = useRouter();
  const leave = useContext(LeaveContext);
  const [{ linking, addressed }] = useState(() => createPageLinking({ pages, home, ...address }));
  const [initialState] = useState(() => {
    const names = addressed?.routes.at(-1)?.name;
    return first && (!names || names === home) ? { routes: [first] } : undefined;
  });
  const [isFirst, setFirst] = useState(true);
  const isAtRoot = isFirst && !outside?.canGoBack();
  useEffect(() => setHostedAppIsAtRoot(isAtRoot), [isAtRoot]);

  return (
    <NavigationIndependentTree>
      <LeaveContext value={outside ? back : leave}>
        <NavigationContainer
          theme={theme}
          linking={linking}
          initialState={initialState}
          documentTitle={{ enabled: false }}
          onStateChange={state => setFirst(!state?.index)}>
          <Stack.Navigator
            initialRouteName={home}
            screenOptions={screen => ({
              headerShadowVisible: false,
              headerTitleStyle,
              headerLeft: () => <LeaveButton />,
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
                {({ route }) => render((route.params ?? {}) as PageParams)}
              </Stack.Screen>
            ))}
          </Stack.Navigator>
        </NavigationContainer>
      </LeaveContext>
    </NavigationIndependentTree>
  );
}

function LeaveButton() {
  return <LeftNavButton type={LeftNavType.Back} onPress={useRouter().back} />;
}

const headerTitleStyle = {
  fontSize: Platform.OS === 'ios' ? 17 : 18,
  fontWeight: '700',
  fontFamily: Platform.select({ web: 'inherit' }),
} as const;
