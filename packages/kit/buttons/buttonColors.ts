/*
 * Picks a button's background and text colour from its options, without any state.
 */
import { KitColors } from '../tokens';
import type { SchemeColors } from '../useSchemeColors';

export interface ButtonColors {
  secondary?: boolean;
  red?: boolean;
  white?: boolean;
  /** Background colour. */
  color?: string;
  textColor?: string;
  disabled?: boolean;
}

const { N0, N900, brand } = KitColors;
const disabledOnColor = 'rgba(255,255,255,0.4)';

export function getButtonColors(
  { secondary, red, white, color, textColor, disabled }: ButtonColors,
  colors: SchemeColors,
) {
  let background: string = brand;
  let text: string = disabled ? disabledOnColor : N0;
  // The first match wins, so `secondary` with `red` gives the fill colour.
  if (secondary) {
    background = colors.fill;
    text = disabled ? colors.textDisabled : colors.textSoft;
  } else if (red) {
    background = colors.danger;
  } else if (white) {
    background = N0;
  }
  // `color` replaces whichever background was chosen. `white` fixes the text colour even next to
  // `red`, `textColor` or `disabled`.
  return { background: color || background, text: white ? N900 : textColor || text };
}
