/*
 * Holds the kiosk's stack of pages, and decides what becomes of the open page when the tablet is
 * left idle or people come back to it. The navigator reports each change of route, which is kept
 * as state; the idle watch and the handling of returns look up that page's rules. A family's
 * unfinished check-in is dropped and the start page shown, whereas pages of the staff are locked.
 */
import {
  DefaultTheme,
  type ParamListBase,
  StackActions,
  useNavigationContainerRef,
} from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { KitLoader } from '~/kit/KitComponents';
import { createPageLinking } from '~/kit/navigation/createPageLinking';
import { PageContainer } from '~/kit/navigation/PageContainer';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { KitColors } from '~/kit/tokens';

import { useCheckInContext } from '../CheckInContext';
import { IdleWatch } from '../idle/IdleWatch';
import { useKioskContext } from '../KioskContext';
import { getStartPage, hasPasscode } from '../settings';
import { useKioskModuleCommands } from '../useKioskModuleCommands';
import { getInitialState } from './getInitialState';
import { KioskPage, PageOfShell } from './KioskPage';
import { KioskStack } from './KioskStack';
import { getPage, isPageLocked, isUsedByStaff, type PageName, pages } from './pages';
import { fadeAndSlideCardStyleInterpolator, transitionSpec } from './transition';
import { useFirstPage } from './useFirstPage';

/**
 * At pick-up the screen often goes dark for a moment, and on Android the dialogs for permissions and
 * printing count as leaving, too.
 */
const shortAbsenceMs = 60_000;

/** Shows the pages of the kiosk, once it is known with which one it starts. */
export function KioskNavigator() {
  const first = useFirstPage();
  // The `key` mounts the pages anew if the first page changes, because `KioskPages` works out its
  // initial state just once.
  return first ? <KioskPages key={first} first={first} /> : <KitLoader style={styles.loader} />;
}

function KioskPages({ first }: { first: PageName }) {
  const kiosk = useKioskContext();
  const checkIn = useCheckInContext();
  const { hideSnackbar } = useSnackbarContext();
  const navigation = useNavigationContainerRef<ParamListBase>();
  const startPage = getStartPage(kiosk);
  // The initializer runs at the first render alone, so a later change of `startPage` doesn't touch
  // the open stack. Of the address, only the last route counts.
  const [{ linking, initialState }] = useState(() => {
    const { linking, addressed } = createPageLinking({ pages, pathPrefix: '' });
    return { linking, initialState: getInitialState(first, startPage, addressed?.routes.at(-1)) };
  });
  const [current, setCurrent] = useState<string>();
  const [pageOfShell, setPageOfShell] = useState<string>();
  // Until the container is ready there is no current route, and the rules of the first page apply.
  const page = current ?? first;

  function noteCurrent() {
    const name = navigation.getCurrentRoute()?.name;
    setCurrent(name);
    if (name && getPage(name).isStart) setPageOfShell(undefined);
  }

  // Used for changes but not for `onReady`, so a message that is already showing when the pages
  // open stays.
  function changePage() {
    noteCurrent();
    const name = navigation.getCurrentRoute()?.name;
    if (name && getPage(name).isStart) hideSnackbar(); // it may name a child of the last family
  }

  useKioskModuleCommands(current, navigation, setPageOfShell);

  // The check-in is cleared along with the move, so the next family finds no household or choice
  // of the last one. `popTo` goes back to a start page that is already in the stack, where a push
  // would add a second.
  function startOver() {
    checkIn.resetCheckInState();
    navigation.dispatch(StackActions.popTo(startPage));
  }

  const [returns, setReturns] = useState(0);
  useOnReturn(awayMs => {
    const isHub = page === 'KioskManager';
    const isStaff = isUsedByStaff(page, checkIn);
    // The count is part of the `page` given to `IdleWatch`: it turns "KioskManager 0" into
    // "KioskManager 1", so that a return looks like a change of page.
    if (isStaff || !getPage(page).resetsWhenIdle) setReturns(returns + 1);
    // a family has left in the middle of its check-in: a sleeping tablet couldn't ask for them
    else if (awayMs >= shortAbsenceMs) startOver();
    // From here on it is about staff pages of a kiosk with a passcode. After 20 seconds away the
    // hub locks, but another staff page stays open; after 90 seconds both lock.
    if (!isStaff || !hasPasscode(kiosk) || (!isHub && awayMs < shortAbsenceMs)) return;
    setPageOfShell(undefined);
    void kiosk.setIsLocked(true);
    // `pop` goes back to a passcode page that is already in the stack instead of adding another.
    if (isHub) navigation.navigate('PinScreenWithoutHeader', undefined, { pop: true });
  });

  // A locked page is watched even if it doesn't reset by itself, so a tablet left at the question
  // for the code returns to the start.
  return (
    <IdleWatch
      isActive={getPage(page).resetsWhenIdle || isPageLocked(page, kiosk, checkIn)}
      page={`${page} ${returns}`}
      onReset={startOver}>
      <PageOfShell value={pageOfShell}>
        <PageContainer
          ref={navigation}
          theme={theme}
          linking={linking}
          initialState={initialState}
          onReady={noteCurrent}
          onStateChange={changePage}>
          <KioskStack.Navigator screenOptions={screenOptions}>
            {Object.keys(pages).map(name => (
              <KioskStack.Screen key={name} name={name} component={KioskPage} />
            ))}
          </KioskStack.Navigator>
        </PageContainer>
      </PageOfShell>
    </IdleWatch>
  );
}

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: KitColors.N0, primary: KitColors.N900 },
};

/** The native stack of Android knows only the animation's name. */
const screenOptions = {
  headerShown: false,
  gestureEnabled: false,
  animation: 'fade',
  cardStyleInterpolator: fadeAndSlideCardStyleInterpolator,
  transitionSpec,
} as const;

const styles = StyleSheet.create({ loader: { margin: 'auto' } });
