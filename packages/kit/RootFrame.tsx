import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';

/** How much of the screen a root fills. Only one that fills all of it has room for messages. */
export type RootSize = 'screen' | 'part' | 'nothing';

export interface RootFrameProps {
  size: RootSize;
  children: ReactNode;
}

/** The providers that phones need around a root, for gestures and the keyboard. */
export const RootFrame = ({ size, children }: RootFrameProps) => (
  <GestureHandlerRootView style={styles.fill}>
    {/*
     * When a sheet closes, Android resumes only the provider that was added last. In a root that shows
     * nothing, it would keep the keyboard's events from the page below.
     */}
    {size === 'nothing' ? children : <KeyboardProvider>{children}</KeyboardProvider>}
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
