import { useEffect, useRef } from 'react';

/** The value of the last render; null on the first one. */
export function usePrevious<Value>(value: Value): Value | null {
  const previous = useRef<Value | null>(null);
  useEffect(() => {
    previous.current = value;
  });
  // eslint-disable-next-line react-hooks/refs -- reading the last render's value is the purpose
  return previous.current;
}
