import { createContext, type ReactNode, useContext, useRef } from 'react';

import { KitSnack } from './KitSnack';

interface Snackbar {
  showSnackbar(message: string): void;
}

export const SnackbarContext = createContext<Snackbar>({ showSnackbar() {} });

export const useSnackbarContext = () => useContext(SnackbarContext);

const durationMs = 3000;

/** Lets the screens of a root show short messages, one at a time. */
export function SnackbarContextProvider({ children }: { children?: ReactNode }) {
  const last = useRef<unknown>(undefined);

  function showSnackbar(message: string) {
    if (last.current) KitSnack.hide(last.current);
    last.current = KitSnack.show(message, durationMs);
  }

  return <SnackbarContext value={{ showSnackbar }}>{children}</SnackbarContext>;
}
