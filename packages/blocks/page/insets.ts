import type { EdgeInsets } from 'react-native-safe-area-context';

import { NativeTopBarStyle, PresentationStyle } from '~/kit/ShellAction';

import type { InsetStyle } from '../BlockData';
import { getStyleForInsets } from '../blockStyle';

interface Surroundings {
  insets: EdgeInsets;
  /** How far the shell's bars cover the page, in addition to `insets`. */
  deltas: { top: number; bottom: number };
  topBarStyle?: NativeTopBarStyle;
  presentationStyle?: PresentationStyle;
  align?: string;
  lastIndex: number;
  /** Whether the content reaches the bars at the lower edge of the page. */
  isFilled: boolean;
}

/** The paddings of a block for the screen's edges and bars. */
export function getInsetStyle(index: number, surroundings: Surroundings): InsetStyle {
  const { insets, topBarStyle, presentationStyle, align, lastIndex, isFilled } = surroundings;
  const { top, mid, bottom } = getStyleForInsets(insets);
  const deltas = align === 'center' ? { top: 0, bottom: 0 } : surroundings.deltas;
  const isCard = presentationStyle === PresentationStyle.KitModal;
  // if the top bar is hidden, the page's own buttons are above the first block
  const needsTop = !isCard && topBarStyle !== NativeTopBarStyle.Hidden;
  return {
    ...mid,
    ...(index === 0 && { paddingTop: needsTop ? top.paddingTop + deltas.top : 0 }),
    ...(index === lastIndex &&
      isFilled && { paddingBottom: isCard ? 0 : bottom.paddingBottom + deltas.bottom }),
  };
}
