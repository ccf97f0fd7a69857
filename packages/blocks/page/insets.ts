import type { EdgeInsets } from 'react-native-safe-area-context';

import { NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';

import type { InsetStyle } from '../BlockData';
import { getStyleForInsets } from '../blockStyle';

interface Surroundings {
  insets: EdgeInsets;
  /** What of the shell's bars the insets don't know. */
  deltas: { top: number; bottom: number };
  topBarStyle?: NativeTopBarStyle;
  presentationStyle?: PresentationStyle;
  align?: string;
  lastIndex: number;
  /** Whether the content reaches the lower edge of the page. */
  isFilled: boolean;
}

/** What keeps a block clear of the screen's edges and bars. */
export function getInsetStyle(index: number, surroundings: Surroundings): InsetStyle {
  const { insets, topBarStyle, presentationStyle, align, lastIndex, isFilled } = surroundings;
  const { top, mid, bottom } = getStyleForInsets(insets);
  const deltas = align === 'center' ? { top: 0, bottom: 0 } : surroundings.deltas;
  const isCard = presentationStyle === PresentationStyle.KitModal;
  // under a hidden bar, the row with the page's own buttons has kept the distance already
  const needsTop = !isCard && topBarStyle !== NativeTopBarStyle.Hidden;
  return {
    ...mid,
    ...(index === 0 && { paddingTop: needsTop ? top.paddingTop + deltas.top : 0 }),
    ...(index === lastIndex &&
      isFilled && { paddingBottom: isCard ? 0 : bottom.paddingBottom + deltas.bottom }),
  };
}
