import { HeaderTitle } from '@react-navigation/elements';
import { useIsFocused } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { type ComponentProps, type ReactElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

const { Navigator, ...stack } = createStackNavigator();

/** Browsers have no native stack. */
export const Stack = {
  ...stack,
  Navigator: ({ screenOptions, ...props }: ComponentProps<typeof Navigator>) => (
    <Navigator
      screenLayout={({ children }) => <ReturningFocus>{children}</ReturningFocus>}
      {...props}
      screenOptions={screen => ({
        cardStyle: styles.fill,
        headerTitle: title => (title.children ? <HeaderTitle {...title} /> : null), // no empty heading
        ...(typeof screenOptions === 'function' ? screenOptions(screen) : screenOptions),
      })}
    />
  ),
};

/** When people go back to a screen, the element that they have used last gets the focus again. */
function ReturningFocus({ children }: { children: ReactElement }) {
  const isFocused = useIsFocused();
  const lastUsed = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (isFocused) lastUsed.current?.focus({ preventScroll: true });
  }, [isFocused]);
  return (
    <View
      style={styles.fill}
      onFocus={event => (lastUsed.current = event.target as unknown as HTMLElement)}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  // By default a screen grows beyond the window, for pages that scroll as a whole. Ours don't.
  fill: { flex: 1, minHeight: 0 },
});
