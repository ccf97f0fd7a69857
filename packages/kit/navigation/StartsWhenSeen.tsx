import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';

/**
 * For a page that an address opens below another one. It loads nothing until people go back to it, and
 * from then on it stays.
 */
export function StartsWhenSeen({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  const [isStarted, setStarted] = useState(isFocused);
  if (isFocused && !isStarted) setStarted(true);
  return isStarted && children;
}
