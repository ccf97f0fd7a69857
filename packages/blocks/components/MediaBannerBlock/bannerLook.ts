import { getSpacing } from '~/kit/sizes/spacing';
import type { Theme } from '~/kit/ThemeContext';
import { KitRadius, KitSpacing } from '~/kit/tokenValues';
import { transparentHexColor } from '~/kit/utilities/colors';

import type { BlockData } from '../../BlockData';

export const posterLook = {
  alignSelf: 'center',
  marginTop: KitSpacing.l,
  borderRadius: KitRadius.m,
} as const;

const shades = { light: '#0000001a', dark: '#00000080' };

/** The two colours over the image of the backdrop, and how far above the banner's end it ends. */
export const getBackdropLook = (color: string, theme: Theme = 'light') => ({
  tint: transparentHexColor(color, 80),
  shade: shades[theme],
  bottom: 36,
});

/** A title without a margin of its own would touch the poster. */
export const getGapBelow = (next?: BlockData) =>
  next && !getSpacing(next.props?.topSpacing) ? KitSpacing.l : 0;
