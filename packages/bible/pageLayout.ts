import { useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Larger than in the passages on other screens, because people read whole chapters. */
export const readerFont = { fontSize: 18 };

/** Longer lines are hard to read. */
const maxLineWidth = 640;

/** The margin at both sides of the text. */
export const getTextMargin = (windowWidth: number) =>
  Math.max(24, (windowWidth - maxLineWidth) / 2);

/** For lists: a column in the middle of wide screens, like the text. */
export const column = { width: '100%', maxWidth: maxLineWidth, alignSelf: 'center' } as const;

/** The space that the shell's status bar and top bar need. */
const barsHeight = 100;

/**
 * The space above the text, which begins below the shell's bars. It stays the same when they hide, so
 * that the text doesn't move while somebody reads.
 */
export function useTopSpace() {
  const { top } = useSafeAreaInsets();
  const [hasBars, setHasBars] = useState(top > 0);
  if (top > 0 && !hasBars) setHasBars(true);
  return hasBars ? barsHeight : 0;
}
