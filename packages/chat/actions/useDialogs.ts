import { useRef, useState } from 'react';

/** Shows one dialog at a time. Phones refuse to open another one before the last one has closed. */
export function useDialogs<Name extends string>() {
  const [open, setOpen] = useState<Name>();
  const next = useRef<() => void>(undefined);

  /** `then` runs after the closing animation. */
  function close(then?: () => void) {
    next.current = then;
    setOpen(undefined);
  }

  function onHidden() {
    next.current?.();
    next.current = undefined;
  }

  return {
    open: setOpen,
    close,
    /** Closes the open dialog, then opens another one. */
    replaceBy: (name: Name) => close(() => setOpen(name)),
    propsOf: (name: Name) => ({ isVisible: open === name, onClose: () => close(), onHidden }),
  };
}
