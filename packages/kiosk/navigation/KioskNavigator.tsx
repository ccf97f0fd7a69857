import {
  DefaultTheme,
  NavigationContainer,
  type ParamListBase,
  StackActions,
  useNavigationContainerRef,
} from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useCheckInContext } from '~/checkIn/CheckInContext';
import { useKioskContext } from '~/checkIn/KioskContext';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { KitLoader } from '~/kit/KitComponents';
import { createPageLinking } from '~/kit/navigation/createPageLinking';
import { KitColors } from '~/kit/tokens';

import { IdleWatch } from '../idle/IdleWatch';
import { getStartPage } from '../settings';
import { useKioskModuleCommands } from '../useKioskModuleCommands';
import { getInitialState } from './getInitialState';
import { HasPage } from './HasPage';
import { KioskPage } from './KioskPage';
import { KioskStack } from './KioskStack';
import { getPage, isPageLocked, type PageName, pages } from './pages';
import { fadeAndSlideCardStyleInterpolator, transitionSpec } from './transition';
import { useFirstPage } from './useFirstPage';

/** Shows the pages of the kiosk, once it is known with which one it starts. */
export function KioskNavigator() {
  const first = useFirstPage();
  return first ? <KioskPages key={first} first={first} /> : <KitLoader style={styles.loader} />;
}

function KioskPages({ first }: { first: PageName }) {
  const kiosk = useKioskContext();
  const { resetCheckInState } = useCheckInContext();
  const navigation = useNavigationContainerRef<ParamListBase>();
  const startPage = getStartPage(kiosk);
  const [{ linking, initialState }] = useState(() => {
    const { linking, addressed } = createPageLinking({ pages, pathPrefix: '' });
    return { linking, initialState: getInitialState(first, startPage, addressed?.routes.at(-1)) };
  });
  const [current, setCurrent] = useState<string>();
  const noteCurrent = () => setCurrent(navigation.getCurrentRoute()?.name);

  useKioskModuleCommands(current, navigation);
  useOnReturn(() => {
    if (current !== 'KioskManager' || !kiosk.unlockCode) return;
    void kiosk.setIsLocked(true);
    navigation.navigate('PinScreenWithoutHeader', undefined, { pop: true });
  });

  const page = current ?? first;
  return (
    <IdleWatch
      isActive={getPage(page).resetsWhenIdle || isPageLocked(page, kiosk)}
      page={page}
      onReset={() => {
        resetCheckInState();
        navigation.dispatch(StackActions.popTo(startPage));
      }}>
      <HasPage value={hasPage}>
        <NavigationContainer
          ref={navigation}
          theme={theme}
          linking={linking}
          initialState={initialState}
          documentTitle={{ enabled: false }}
          onReady={noteCurrent}
          onStateChange={noteCurrent}>
          <KioskStack.Navigator screenOptions={screenOptions}>
            {Object.keys(pages).map(name => (
              <KioskStack.Screen key={name} name={name} component={KioskPage} />
            ))}
          </KioskStack.Navigator>
        </NavigationContainer>
      </HasPage>
    </IdleWatch>
  );
}

const hasPage = (name: PageName) => Boolean(getPage(name).Screen);

const theme = {
  ...DefaultTheme,
  colors: { ...DefaultTheme.colors, background: KitColors.N0, primary: KitColors.N900 },
};

/** The native stack of Android knows only the animation's name. */
const screenOptions = {
  headerShown: false,
  gestureEnabled: false,
  animation: 'fade',
  ...{ cardStyleInterpolator: fadeAndSlideCardStyleInterpolator, transitionSpec },
} as const;

const styles = StyleSheet.create({ loader: { margin: 'auto' } });
