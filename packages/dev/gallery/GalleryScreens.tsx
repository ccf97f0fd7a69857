import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { Platform } from 'react-native';

import { Stack } from '~/kit/navigation/Stack';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

import { GalleryList } from './GalleryList';
import { previews } from './previews';

const { N0, N100, N800, N900, N1000, brand } = KitColors;

const themes = {
  light: { base: DefaultTheme, colors: { background: N0, card: N0, text: N900, border: N100 } },
  dark: { base: DarkTheme, colors: { background: N1000, card: N1000, text: N0, border: N800 } },
};

/** In browsers the font of the page. */
const headerTitleStyle = {
  fontFamily: Platform.select({ web: 'inherit' }),
  fontWeight: '700',
} as const;

export function GalleryScreens() {
  const { base, colors } = themes[useThemeContext().theme ?? 'light'];
  return (
    <NavigationContainer theme={{ ...base, colors: { ...base.colors, ...colors, primary: brand } }}>
      <Stack.Navigator initialRouteName="Gallery" screenOptions={{ headerTitleStyle }}>
        <Stack.Screen name="Gallery" component={GalleryList} />
        {Object.entries(previews).map(([name, Preview]) => (
          <Stack.Screen key={name} name={name} component={Preview} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
