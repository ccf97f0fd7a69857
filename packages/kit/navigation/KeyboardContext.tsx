import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { Easing, Keyboard, type KeyboardEvent as PlatformEvent, Platform } from 'react-native';

export interface KeyboardEvent {
  /** Whether the keyboard is up. */
  show?: boolean;
  /** How long it takes to come or go, in milliseconds. */
  duration: number;
  easing: string;
  /** Where it stands once it has moved. */
  endCoordinates: { height: number; screenX: number; screenY: number; width: number };
}

const defaultEvent: KeyboardEvent = {
  duration: 250,
  easing: 'keyboard',
  endCoordinates: { height: 0, screenX: 0, screenY: 0, width: 0 },
};

/** What follows the keyboard moves along this curve. */
export const IOS_KEYBOARD_EASE = Easing.bezier(0.38, 0.7, 0.125, 1);

/** Android tells only when the keyboard has moved. */
const [showEvent, hideEvent] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Tells each time the keyboard comes or goes, until the returned function is called. */
export function registerKeyboardListeners(listener: (event: KeyboardEvent) => void) {
  const tell = (show: boolean) => (event: PlatformEvent) => listener({ ...event, show });
  const subscriptions = [
    Keyboard.addListener(showEvent, tell(true)),
    Keyboard.addListener(hideEvent, tell(false)),
  ];
  return () => subscriptions.forEach(subscription => subscription.remove());
}

const KeyboardContext = createContext({ keyboardEvent: defaultEvent });

export const useKeyboardContext = () => useContext(KeyboardContext);

export function KeyboardContextProvider({ children }: { children?: ReactNode }) {
  const [keyboardEvent, setKeyboardEvent] = useState(defaultEvent);
  useEffect(() => registerKeyboardListeners(setKeyboardEvent), []);
  return <KeyboardContext value={{ keyboardEvent }}>{children}</KeyboardContext>;
}
