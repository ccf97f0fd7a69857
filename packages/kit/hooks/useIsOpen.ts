import { useEffect, useRef } from 'react';

/** Returns a function that tells whether the component is still on the page. */
export function useIsOpen() {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);
  return () => isOpen.current;
}
