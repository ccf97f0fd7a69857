import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { addNativeListener } from './nativeEvents';
import { ScreenId } from './overlays/RootMessages';
import { PlatformBridge } from './PlatformBridge';

export const ScreenVisibilityContext = createContext(true);

/** Whether the user sees the screen: no other screen covers it. */
export const useScreenVisibility = () => useContext(ScreenVisibilityContext);

interface ScreenVisibilityContextProviderProps {
  /** A second id that the shell may use for the screen in its focus events. */
  nativeEventKey?: string;
  children?: ReactNode;
}

export function ScreenVisibilityContextProvider({
  nativeEventKey,
  children,
}: ScreenVisibilityContextProviderProps) {
  const componentId = useContext(ScreenId);
  const [isVisible, setVisible] = useState(true);

  useEffect(() => {
    if (!PlatformBridge) {
      // without a shell, the screen is visible while its browser tab is
      const subscription = AppState.addEventListener('change', state =>
        setVisible(state === 'active'),
      );
      return () => subscription?.remove();
    }
    return addNativeListener('Focus', event => {
      const names = [componentId, nativeEventKey].filter(Boolean);
      if (names.includes(event.componentId)) setVisible(Boolean(event.focused));
    });
  }, [componentId, nativeEventKey]);

  return <ScreenVisibilityContext value={isVisible}>{children}</ScreenVisibilityContext>;
}
