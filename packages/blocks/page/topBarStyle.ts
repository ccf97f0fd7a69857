import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { NativeTopBarStyle } from '~/kit/ShellAction';

/**
 * How the shell's top bar looks after a scroll. Between the two distances it stays as it is, or it
 * would flicker under a resting finger.
 */
export function updateOnScrollTopBarStyle(
  event: NativeSyntheticEvent<NativeScrollEvent>,
  initialStyle?: NativeTopBarStyle,
  onScrollStyle?: NativeTopBarStyle,
  currentStyle?: NativeTopBarStyle,
): NativeTopBarStyle | undefined {
  if (!initialStyle || initialStyle === NativeTopBarStyle.Hidden) return undefined;
  const { y } = event.nativeEvent.contentOffset;
  const isScrolled = currentStyle === initialStyle ? y > 15 : y >= 5;
  return isScrolled ? onScrollStyle : initialStyle;
}
