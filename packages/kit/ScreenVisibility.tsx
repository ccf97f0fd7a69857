import { createContext, type ReactNode, useContext, useSyncExternalStore } from 'react';

import { createEmitter } from './emitter';
import { useIsInForeground } from './hooks/useIsInForeground';
import { addNativeListener } from './nativeEvents';
import { ScreenId } from './overlays/RootMessages';
import { PlatformBridge } from './PlatformBridge';

/**
 * The ids of the screens that others cover. The shell reports this only when it changes, which may be
 * before the content of a screen has loaded.
 */
const coveredScreens = new Set<string>();
const events = createEmitter<{ changed: void }>();

addNativeListener('Focus', ({ componentId, focused }) => {
  if (!componentId) return;
  if (focused) coveredScreens.delete(componentId);
  else coveredScreens.add(componentId);
  events.emit('changed');
});

const listen = (onChange: () => void) => events.listen('changed', onChange);

export const ScreenVisibilityContext = createContext(true);

/** Whether the user sees the screen: no other screen covers it. */
export const useScreenVisibility = () => useContext(ScreenVisibilityContext);

interface ScreenVisibilityContextProviderProps {
  /** A second id that the shell may use for the screen in its focus events. */
  nativeEventKey?: string;
  children?: ReactNode;
}

export function ScreenVisibilityContextProvider({
  nativeEventKey = '',
  children,
}: ScreenVisibilityContextProviderProps) {
  const componentId = useContext(ScreenId) ?? '';
  const isCovered = useSyncExternalStore(
    listen,
    () => coveredScreens.has(componentId) || coveredScreens.has(nativeEventKey),
  );
  // without a shell, the screen is visible while its browser tab is
  const isInForeground = useIsInForeground();
  const isVisible = PlatformBridge ? !isCovered : isInForeground;
  return <ScreenVisibilityContext value={isVisible}>{children}</ScreenVisibilityContext>;
}
