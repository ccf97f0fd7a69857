import { createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { AccessibilityInfo, StyleSheet } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { KitText } from '../text/KitText';
import { KitColors } from '../tokens';
import KitModalV2 from './KitModalV2';

interface Snackbar {
  showSnackbar(message: string): void;
}

export const SnackbarContext = createContext<Snackbar>({ showSnackbar() {} });

export const useSnackbarContext = () => useContext(SnackbarContext);

/** Gives the screens of a root a dark bar for short messages. */
export function SnackbarContextProvider({ children }: { children?: ReactNode }) {
  const [message, setMessage] = useState('');
  const [isVisible, setVisible] = useState(false);
  const insets = useContext(SafeAreaInsetsContext);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  function hide() {
    clearTimeout(timer.current);
    setVisible(false);
  }

  function showSnackbar(text: string) {
    clearTimeout(timer.current);
    setMessage(text);
    setVisible(true);
    timer.current = setTimeout(hide, 3000);
    AccessibilityInfo.announceForAccessibility(text); // browsers use the role below
  }

  useEffect(() => () => clearTimeout(timer.current), []);

  return (
    <SnackbarContext value={{ showSnackbar }}>
      {children}
      <KitModalV2
        isVisible={isVisible}
        hasBackdrop={false}
        noScrollView
        onModalPress={hide}
        modalStyle={[styles.bar, { bottom: 24 + (insets?.bottom ?? 0) }]}>
        <KitText white role="alert">
          {message}
        </KitText>
      </KitModalV2>
    </SnackbarContext>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 24,
    right: 24,
    alignItems: 'flex-start',
    maxWidth: 360,
    padding: 18,
    backgroundColor: KitColors.N900,
  },
});
