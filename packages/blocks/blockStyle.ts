import type { EdgeInsets } from 'react-native-safe-area-context';

import { getSpacing } from '~/kit/sizes/spacing';
import { hexToRGBA } from '~/kit/utilities/colors';

import type { BlockFields } from './BlockData';

/** The margins above and below a block. */
export const getBlockMargins = ({ topSpacing, bottomSpacing }: BlockFields) => ({
  marginTop: getSpacing(topSpacing),
  marginBottom: getSpacing(bottomSpacing),
});

/** Paddings that keep the first, middle and last blocks of a page inside the safe area. */
export function getStyleForInsets({ top, bottom, left, right }: EdgeInsets) {
  const mid = { paddingLeft: left, paddingRight: right };
  return { top: { paddingTop: top, ...mid }, mid, bottom: { paddingBottom: bottom, ...mid } };
}

/** Whether white text would be hard to read on the colour. */
export const isLowContrastColor = ({ r, g, b }: Record<'r' | 'g' | 'b', number>) =>
  0.299 * r + 0.587 * g + 0.114 * b > 93 || r + g + b > 370;

/** Darkens a colour if white text would be hard to read on it. */
export function generateTintColor(color: string) {
  const [r, g, b] = hexToRGBA(color);
  const factor = isLowContrastColor({ r, g, b }) ? 0.6 : 1;
  const toHex = (channel: number) =>
    Math.round(channel * factor)
      .toString(16)
      .padStart(2, '0');
  return `#${[r, g, b].map(toHex).join('')}`;
}
