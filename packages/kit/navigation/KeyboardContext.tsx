import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { Easing, Keyboard, type KeyboardEvent as PlatformEvent, Platform } from 'react-native';

export interface KeyboardEvent {
  /** Whether the keyboard is open or opening. */
  show?: boolean;
  /** Duration of the keyboard's animation, in milliseconds. */
  duration: number;
  easing: string;
  /** Position of the keyboard after the animation. */
  endCoordinates: { height: number; screenX: number; screenY: number; width: number };
}

const defaultEvent: KeyboardEvent = {
  duration: 250,
  easing: 'keyboard',
  endCoordinates: { height: 0, screenX: 0, screenY: 0, width: 0 },
};

/** Easing for views that move with the keyboard. */
export const IOS_KEYBOARD_EASE = Easing.bezier(0.38, 0.7, 0.125, 1);

/** Android has no events before the keyboard moves. */
const [showEvent, hideEvent] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Calls the listener when the keyboard opens or closes. Returns a function that removes it. */
export function registerKeyboardListeners(listener: (event: KeyboardEvent) => void) {
  const notify = (show: boolean) => (event: PlatformEvent) => listener({ ...event, show });
  const subscriptions = [
    Keyboard.addListener(showEvent, notify(true)),
    Keyboard.addListener(hideEvent, notify(false)),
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
