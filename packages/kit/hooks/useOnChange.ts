import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls back after the value has changed, but not on mount. */
export function useOnChange(value: unknown, callback: () => void) {
  const last = useRef(value);
  const act = useEffectEvent(callback);
  useEffect(() => {
    if (last.current === value) return;
    last.current = value;
    act();
  }, [value]);
}
