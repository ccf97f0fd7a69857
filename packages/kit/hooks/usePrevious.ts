import { useEffect, useRef } from 'react';

/** The value that the component had when it was last drawn; null at first. */
export function usePrevious<Value>(value: Value): Value | null {
  const previous = useRef<Value | null>(null);
  useEffect(() => {
    previous.current = value;
  });
  // eslint-disable-next-line react-hooks/refs -- it is the last drawing that counts, not the last change
  return previous.current;
}
