import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { addNativeListener } from './nativeEvents';
import { ScreenId } from './overlays/RootMessages';
import { PlatformBridge } from './PlatformBridge';

const ScreenVisibilityContext = createContext(true);

/** Whether people see the screen now: no other one lies over it. */
export const useScreenVisibility = () => useContext(ScreenVisibilityContext);

interface ScreenVisibilityContextProviderProps {
  /** A name that the shell may have for the screen beside its id. */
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
      // a page that no shell hosts is visible while its browser shows it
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
