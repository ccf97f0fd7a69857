/*
 * Renders the real pages of the kiosk inside the providers they need, with a simulated shell
 * around them. `openPages` stores the configuration, shows the pages as a stack and waits for the
 * first requests. Inside the tree, `Probe` copies the contexts to `state`, where tests read them,
 * and `navigation` gives access to the current route.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent } from 'react';

import { act, show } from '#test';

import { config, storeKiosk } from '#test/storedKiosk';

import {
  CheckInContextProvider,
  type CheckInContextValue,
  useCheckInContext,
} from '~/kiosk/CheckInContext';
import { DialogLayer } from '~/kiosk/dialogs/DialogLayer';
import {
  KioskContextProvider,
  type KioskContextValue,
  useKioskContext,
} from '~/kiosk/KioskContext';
import { KioskPage } from '~/kiosk/navigation/KioskPage';
import { KioskStack } from '~/kiosk/navigation/KioskStack';
import { type PageName, pages } from '~/kiosk/navigation/pages';
import { createPageLinking } from '~/kit/navigation/createPageLinking';
import { SnackbarContextProvider, useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData, type ShellData } from '~/kit/ShellData';
import { SizeClass, SizeClassContext, SizeClassV2 } from '~/kit/sizes/SizeClass';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

// in browsers it needs a canvas
jest.mock('~/kit/animation/Animation', () => ({ Animation: () => null }));

/** The pages of the kiosk in tests. Import this file before the app's modules. */
export const navigation = createNavigationContainerRef<Record<string, object | undefined>>();

export const currentPage = () => navigation.getCurrentRoute()?.name;

/** The state of the check-in and of the kiosk, as the pages have left it. */
export const state = {} as { checkIn: CheckInContextValue; kiosk: KioskContextValue };

interface Options {
  kiosk?: object;
  /** Sets what earlier pages would have found out. */
  begin?(checkIn: CheckInContextValue): void;
}

/**
 * Renders nothing, but has to be inside both providers to read them. It stands before the pages,
 * so when all are mounted together, its effects run before theirs.
 */
function Probe({ begin }: Pick<Options, 'begin'>) {
  const checkIn = useCheckInContext();
  const kiosk = useKioskContext();
  // Fills the same object after each change instead of replacing it, so tests that imported
  // `state` see the latest values. Read it anew after each step, as a value taken out earlier is
  // not updated.
  useEffect(() => void Object.assign(state, { checkIn, kiosk }), [checkIn, kiosk]);
  // Reads the current check-in without being a dependency. If the effect depended on `checkIn`,
  // each change that `begin` makes would run it again.
  const start = useEffectEvent(() => begin?.(checkIn));
  useEffect(() => start(), []);
  return null;
}

/**
 * Needs the snackbar provider above it, because it turns the shell's message events into
 * snackbars. It ignores other events.
 */
function Shell({ children }: { children: ReactNode }) {
  const { showSnackbar } = useSnackbarContext();
  const shellData: ShellData = {
    ...defaultShellData,
    app: { ...defaultShellData.app, appKey: 'CHURCH', orgKey: 'grace' },
    dispatchEvent(event) {
      if (event.type === 'SET_SNACKBAR_MESSAGE') showSnackbar(event.payload ?? '');
    },
  };
  return (
    <ShellContextProvider shellData={shellData}>
      <SizeClassContext value={tablet}>{children}</SizeClassContext>
    </ShellContextProvider>
  );
}

/**
 * One object for all renders, so the context doesn't change when `Shell` renders again. The sizes
 * are those of a tablet held sideways, and the smallest width is therefore its height, 820.
 */
const tablet = {
  sizeClass: SizeClass.Medium,
  sizeClassV2: SizeClassV2.L,
  windowWidth: 1180,
  windowHeight: 820,
  smallestWindowWidth: 820,
  setLockedSizeClass() {},
};

const { linking } = createPageLinking({ pages });

/** Opens the pages one above the other. Default: on a kiosk with a configuration. */
export async function openPages(names: PageName[], { kiosk = config, begin }: Options = {}) {
  // Finishes before anything is rendered, so the configuration is in place when the kiosk's
  // provider mounts.
  await storeKiosk(kiosk);
  // The state has no `index`, so the last route is the current one: with two names, the second
  // page lies on top and the first is where "back" leads. All pages are registered, not just those
  // in `names`, so a test can go on to any other.
  await show(
    <SnackbarContextProvider>
      <Shell>
        <ThemeContextWrapper theme="light">
          <KioskContextProvider>
            <CheckInContextProvider>
              <Probe begin={begin} />
              <DialogLayer>
                <NavigationContainer
                  ref={navigation}
                  linking={linking}
                  initialState={{ routes: names.map(name => ({ name })) }}>
                  <KioskStack.Navigator screenOptions={{ headerShown: false }}>
                    {Object.keys(pages).map(name => (
                      <KioskStack.Screen key={name} name={name} component={KioskPage} />
                    ))}
                  </KioskStack.Navigator>
                </NavigationContainer>
              </DialogLayer>
            </CheckInContextProvider>
          </KioskContextProvider>
        </ThemeContextWrapper>
      </Shell>
    </SnackbarContextProvider>,
  );
  await act(async () => {}); // the requests end
}
