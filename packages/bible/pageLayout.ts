import { useEffect, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { hostPlatform } from '~/kit/host';
import { getNativeTopBarHeight } from '~/kit/NativeHelpers';

/** Larger than in the passages on other screens, because people read whole chapters. */
export const readerFont = { fontSize: 18 };

/** Longer lines are hard to read. */
const maxLineWidth = 640;

/** The margin at both sides of the text. */
export const getTextMargin = (windowWidth: number) =>
  Math.max(24, (windowWidth - maxLineWidth) / 2);

/**
 * The height of the shell's bars above the screen. It stays the same when they hide, so that the
 * text doesn't move while somebody reads.
 */
export function useTopBarsHeight() {
  const { top } = useSafeAreaInsets();
  const [inset, setInset] = useState(top);
  const [topBarHeight, setTopBarHeight] = useState(0);
  if (top > inset) setInset(top);

  useEffect(() => {
    // on iOS the inset includes the top bar
    if (hostPlatform === 'android') getNativeTopBarHeight().then(setTopBarHeight, () => {});
  }, []);

  return inset + topBarHeight;
}
