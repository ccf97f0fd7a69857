import { useIsFocused } from '@react-navigation/native';

import { useIsInForeground } from '../hooks/useIsInForeground';
import { useScreenVisibility } from '../ScreenVisibility';

/** Whether the user sees this page of a stack: no other page, screen, browser tab or app covers it. */
export function useIsInView() {
  const isFocused = useIsFocused();
  const isVisible = useScreenVisibility();
  const isInForeground = useIsInForeground();
  return isFocused && isVisible && isInForeground;
}
