import { useRef, useState } from 'react';

/** For pages with several dialogs. It shows one at a time: phones refuse to open another one before the last one has closed. */
export function useDialogs<Name extends string>() {
  const [open, setOpen] = useState<Name>();
  const next = useRef<() => void>(undefined);

  /** `then` runs after the closing animation. */
  function close(then?: () => void) {
    next.current = then;
    setOpen(undefined);
  }

  function onHidden() {
    const then = next.current;
    next.current = undefined;
    then?.();
  }

  return {
    open: setOpen,
    close,
    /** Closes the open dialog, if there is one, and then opens another one. */
    replaceBy: (name: Name) => (open ? close(() => setOpen(name)) : setOpen(name)),
    propsOf: (name: Name) => ({ isVisible: open === name, onClose: () => close(), onHidden }),
  };
}
