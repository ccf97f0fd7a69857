import type { ThemeContextValue } from '../ThemeContext';
import { KitColors } from '../tokens';

export interface ButtonColors {
  secondary?: boolean;
  red?: boolean;
  white?: boolean;
  /** Background colour. */
  color?: string;
  textColor?: string;
  disabled?: boolean;
}

const { N0, N100, N900, R500, brand } = KitColors;
const disabledOnDark = 'rgba(255,255,255,0.4)';
const disabledOnLight = 'rgba(0,0,0,0.4)';

export function getButtonColors(
  { secondary, red, white, color, textColor, disabled }: ButtonColors,
  { colorForScheme }: ThemeContextValue,
) {
  let ground: string = brand;
  let text: string = disabled ? disabledOnDark : N0;
  if (secondary) {
    ground = colorForScheme({ light: N100, dark: N900 }) || N100;
    text = disabled
      ? colorForScheme({ light: disabledOnLight, dark: disabledOnDark }) || disabledOnLight
      : colorForScheme({ light: N900, dark: N100 }) || N900;
  } else if (red) {
    ground = R500;
  } else if (white) {
    ground = N0;
  }
  return { ground: color || ground, text: white ? N900 : textColor || text };
}
