/*
 * Gives components two functions through a React context, and hides the previous message of a
 * provider before it shows the next. Outside a provider both functions do nothing.
 */
import { createContext, type ReactNode, useContext, useRef } from 'react';

import { KitSnack } from './KitSnack';

interface Snackbar {
  showSnackbar(message: string): void;
  hideSnackbar(): void;
}

export const SnackbarContext = createContext<Snackbar>({ showSnackbar() {}, hideSnackbar() {} });

export const useSnackbarContext = () => useContext(SnackbarContext);

const durationMs = 3000;

/** Lets the screens of a root show short messages, one at a time. */
export function SnackbarContextProvider({ children }: { children?: ReactNode }) {
  // The handle that `KitSnack.show` returned, not the text. It stays here after the message has
  // timed out.
  const last = useRef<unknown>(undefined);

  function hideSnackbar() {
    if (last.current) KitSnack.hide(last.current);
  }

  function showSnackbar(message: string) {
    hideSnackbar();
    last.current = KitSnack.show(message, durationMs);
  }

  return <SnackbarContext value={{ showSnackbar, hideSnackbar }}>{children}</SnackbarContext>;
}
