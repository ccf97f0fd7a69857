import { NavigationContainer } from '@react-navigation/native';
import { Platform } from 'react-native';

import { Stack } from '~/kit/navigation/Stack';
import { useNavigationTheme } from '~/kit/navigation/useNavigationTheme';

import { GalleryList } from './GalleryList';
import { linking } from './linking';
import { previews } from './previews';

/** Browsers use the font of the page. */
const headerTitleStyle = {
  fontFamily: Platform.select({ web: 'inherit' }),
  fontWeight: '700',
} as const;

export function GalleryScreens() {
  return (
    <NavigationContainer theme={useNavigationTheme()} linking={linking}>
      <Stack.Navigator initialRouteName="Gallery" screenOptions={{ headerTitleStyle }}>
        <Stack.Screen name="Gallery" component={GalleryList} />
        {Object.entries(previews).map(([name, Preview]) => (
          <Stack.Screen key={name} name={name} component={Preview} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
