import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls when the value has changed, and not when the component mounts. */
export function useOnChange(value: unknown, callback: () => void) {
  const last = useRef(value);
  const act = useEffectEvent(callback);
  useEffect(() => {
    if (last.current === value) return;
    last.current = value;
    act();
  }, [value]);
}
