import { useEffect, useState } from 'react';

/** The text, once the user has stopped typing for so many milliseconds. */
export function useSettledText(text: string, pauseMs: number) {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    const timer = setTimeout(setSettled, pauseMs, text);
    return () => clearTimeout(timer);
  }, [text, pauseMs]);
  return settled;
}
