import { type ComponentType, createContext, type ReactNode, useContext, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { PortalProvider } from 'react-native-teleport';

import { DoneCommands } from './DoneCommands';
import { RootMessages, ScreenId } from './overlays/RootMessages';
import { RootErrorBoundary } from './RootErrorBoundary';
import { RootFrame } from './RootFrame';

interface RootWrapperProps {
  /** The shell's id of the screen that shows the root. */
  componentId?: string;
  /** False for a root that is too small to show messages. */
  hasMessages?: boolean;
  children: ReactNode;
}

const styles = StyleSheet.create({
  /** Touches beside the content reach what the shell shows below. */
  passThrough: { pointerEvents: 'box-none' },
});

/** Whether a component is inside a `RootWrapper`. */
export const IsInRoot = createContext(false);

/**
 * Wraps every root, so that its screens can use gestures, the keyboard, safe-area insets, portals
 * and messages, and show an error when they can't render.
 */
export function RootWrapper({ componentId, hasMessages = true, children }: RootWrapperProps) {
  const [doneCommands] = useState(() => new WeakSet());
  return (
    <IsInRoot value>
      <SafeAreaProvider style={!hasMessages && styles.passThrough}>
        <PortalProvider>
          <ScreenId value={componentId}>
            <DoneCommands value={doneCommands}>
              <RootFrame>
                <RootErrorBoundary hasMessages={hasMessages}>{children}</RootErrorBoundary>
              </RootFrame>
            </DoneCommands>
            {hasMessages && <RootMessages />}
          </ScreenId>
        </PortalProvider>
      </SafeAreaProvider>
    </IsInRoot>
  );
}

/**
 * Adds the wrapper if it is missing. Our own roots have it, but other projects may render one of
 * our screens without it.
 */
export const EnsureRootWrapper = ({ children }: { children: ReactNode }) =>
  useContext(IsInRoot) ? children : <RootWrapper>{children}</RootWrapper>;

/**
 * Adds `RootWrapper` to a root component. React Native's `AppRegistry` can add a wrapper to every
 * root by itself, but Expo's version for the web can't.
 */
export const inRootWrapper = (Root: ComponentType<any>, hasMessages = true) =>
  function WrappedRoot(props: { componentId?: string }) {
    return (
      <RootWrapper componentId={props.componentId} hasMessages={hasMessages}>
        <Root {...props} />
      </RootWrapper>
    );
  };
