import type { ComponentType, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { PortalProvider } from 'react-native-teleport';

/** Stands around every root, so that any screen can use gestures, the keyboard, insets and portals. */
export function RootWrapper({ children }: { children: ReactNode }) {
  return (
    <GestureHandlerRootView style={styles.fill}>
      <KeyboardProvider>
        <SafeAreaProvider>
          <PortalProvider>{children}</PortalProvider>
        </SafeAreaProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
}

/** A root with its wrapper. The registry could add it, but on the web Expo's registry leaves it out. */
export const inRootWrapper = (Root: ComponentType<any>) =>
  function WrappedRoot(props: object) {
    return (
      <RootWrapper>
        <Root {...props} />
      </RootWrapper>
    );
  };

const styles = StyleSheet.create({ fill: { flex: 1 } });
