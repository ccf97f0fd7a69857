import { type ComponentType, createContext, type ReactNode, useContext, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type Metrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { PortalProvider } from 'react-native-teleport';

import { DoneCommands } from './DoneCommands';
import { BackHandlersProvider } from './navigation/BackHandlers';
import { RootMessages, ScreenId } from './overlays/RootMessages';
import { OwnStyles } from './OwnStyles';
import { RootErrorBoundary } from './RootErrorBoundary';
import { RootFrame, type RootSize } from './RootFrame';
import { ScreenVisibilityContextProvider } from './ScreenVisibility';

interface RootWrapperProps {
  /** The shell's id of the screen that shows the root. */
  componentId?: string;
  /** A second id that the shell may use for the screen. */
  nativeEventKey?: string;
  size?: RootSize;
  children: ReactNode;
}

/**
 * Usually a root waits until its view is measured. The view of one that shows nothing may never be, and
 * what it does must not wait.
 */
const metricsOfNothing: Metrics = {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: 0, height: 0 },
};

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
export function RootWrapper({
  componentId,
  nativeEventKey,
  size = 'screen',
  children,
}: RootWrapperProps) {
  const hasMessages = size === 'screen';
  const [doneCommands] = useState(() => new WeakSet());
  return (
    <IsInRoot value>
      <SafeAreaProvider
        initialMetrics={size === 'nothing' ? metricsOfNothing : undefined}
        style={!hasMessages && styles.passThrough}>
        <PortalProvider>
          <ScreenId value={componentId}>
            <ScreenVisibilityContextProvider nativeEventKey={nativeEventKey}>
              <DoneCommands value={doneCommands}>
                <BackHandlersProvider>
                  <RootFrame size={size}>
                    <RootErrorBoundary hasMessages={hasMessages}>{children}</RootErrorBoundary>
                  </RootFrame>
                </BackHandlersProvider>
              </DoneCommands>
            </ScreenVisibilityContextProvider>
            {hasMessages && (
              <OwnStyles>
                <RootMessages />
              </OwnStyles>
            )}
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
export const inRootWrapper = (Root: ComponentType<any>, size?: RootSize) =>
  function WrappedRoot(props: Pick<RootWrapperProps, 'componentId' | 'nativeEventKey'>) {
    return (
      <RootWrapper
        componentId={props.componentId}
        nativeEventKey={props.nativeEventKey}
        size={size}>
        <Root {...props} />
      </RootWrapper>
    );
  };
