import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { NativeTopBarStyle } from '~/kit/ShellAction';

/**
 * Returns the style of the shell's top bar for a scroll offset. Between the two limits the style
 * stays the same: with only one limit, small movements of a finger would make the bar flicker.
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
