import { createStackNavigator } from '@react-navigation/stack';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';

const { Navigator, ...stack } = createStackNavigator();

/** Browsers have no native stack. */
export const Stack = {
  ...stack,
  Navigator: ({ screenOptions, ...props }: ComponentProps<typeof Navigator>) => (
    <Navigator
      {...props}
      screenOptions={screen => ({
        cardStyle: styles.card,
        ...(typeof screenOptions === 'function' ? screenOptions(screen) : screenOptions),
      })}
    />
  ),
};

const styles = StyleSheet.create({
  // By default a screen grows beyond the window, for pages that scroll as a whole. Ours don't.
  card: { flex: 1, minHeight: 0 },
});
