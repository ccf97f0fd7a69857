import { DarkTheme, DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { Platform } from 'react-native';

import { Stack } from '~/kit/navigation/Stack';
import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { GalleryList } from './GalleryList';
import { previews } from './previews';

/** Browsers use the font of the page. */
const headerTitleStyle = {
  fontFamily: Platform.select({ web: 'inherit' }),
  fontWeight: '700',
} as const;

export function GalleryScreens() {
  const base = useThemeContext().theme === 'dark' ? DarkTheme : DefaultTheme;
  const { background, text, border } = useSchemeColors();
  const colors = { background, card: background, text, border, primary: KitColors.brand };
  return (
    <NavigationContainer theme={{ ...base, colors: { ...base.colors, ...colors } }}>
      <Stack.Navigator initialRouteName="Gallery" screenOptions={{ headerTitleStyle }}>
        <Stack.Screen name="Gallery" component={GalleryList} />
        {Object.entries(previews).map(([name, Preview]) => (
          <Stack.Screen key={name} name={name} component={Preview} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
