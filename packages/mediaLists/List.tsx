import { NavigationContainer } from '@react-navigation/native';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet } from 'react-native';

import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { LeftNavButton } from '~/kit/KitComponents';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { Stack } from '~/kit/navigation/Stack';
import { useNavigationTheme } from '~/kit/navigation/useNavigationTheme';
import { ScreenVisibilityContextProvider } from '~/kit/ScreenVisibility';
import { ScreenContextProvider } from '~/kit/sizes/ScreenContext';
import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

import { ListGrid } from './ListGrid';

interface ListProps extends LaunchProps {
  /** Which list to show: "continuePlaying" or "listMediaSeries". */
  nativeEventKey?: string;
}

/** The root "List": all items of a media row, which the user opens from the title of the row. */
export const List = (props: ListProps) => (
  <ApplicationContextProvider {...props}>
    <ThemeContextWrapper theme="light">
      <KitSafeAreaProvider>
        <ScreenContextProvider style={styles.screen}>
          <ScreenVisibilityContextProvider nativeEventKey={props.nativeEventKey}>
            <ListApp {...props} />
          </ScreenVisibilityContextProvider>
        </ScreenContextProvider>
      </KitSafeAreaProvider>
    </ThemeContextWrapper>
  </ApplicationContextProvider>
);

const titles = {
  continuePlaying: 'continuePlayingTitle',
  listMediaSeries: 'listMediaSeriesTitle',
  listMediaItemsPerSeries: 'listMediaItemsPerSeriesTitle',
} as const;

function ListApp({ moduleCommand, nativeEventKey = '' }: ListProps) {
  const { t } = useTranslation('list');
  const titleKey = titles[nativeEventKey as keyof typeof titles];
  const title = (moduleCommand?.title as string) || (titleKey ? t(titleKey) : '');
  return (
    <NavigationContainer theme={useNavigationTheme()} documentTitle={{ enabled: false }}>
      <Stack.Navigator
        screenOptions={{
          title,
          headerTitleStyle: styles.title,
          headerShadowVisible: false,
          headerLeft: () => <LeftNavButton onPress={dismissHostedModal} />,
        }}>
        <Stack.Screen name="List">{() => <ListGrid name={nativeEventKey} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: {
    color: KitColors.N900,
    fontSize: 16,
    fontWeight: 'bold',
    fontFamily: Platform.select({ web: 'inherit' }),
  },
});
