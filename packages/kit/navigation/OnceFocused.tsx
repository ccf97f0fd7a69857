import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';

/**
 * For a page that an address opens below its own one, such as the home page. It starts when people go
 * back to it, and then stays.
 */
export function OnceFocused({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  const [hasStarted, setStarted] = useState(isFocused);
  if (isFocused && !hasStarted) setStarted(true);
  return hasStarted ? children : null;
}
