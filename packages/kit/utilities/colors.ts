/** Colours here are "#" with six hexadecimal digits, or eight with an alpha value at the end. */

type RGBA = [red: number, green: number, blue: number, alpha: number];

export function hexToRGBA(color: string): RGBA {
  const pairs = color.replace('#', '').match(/../g) ?? [];
  const [red = 0, green = 0, blue = 0, alpha = 255] = pairs.map(pair => parseInt(pair, 16));
  return [red, green, blue, alpha / 255];
}

export function transparentHexColor(color: string, percent: number) {
  const alpha = Math.round((Math.min(100, Math.max(0, percent)) / 100) * 255);
  return color + alpha.toString(16).padStart(2, '0');
}

export function getVibrantTint(color: string, mixColor = color, alpha = 1) {
  const mix = hexToRGBA(mixColor);
  const [red, green, blue] = hexToRGBA(color).map((channel, index) =>
    Math.ceil(0.8 * (0.3 * channel + 0.7 * mix[index])),
  );
  return `rgba(${[red, green, blue, alpha].join(',')})`;
}

/** Whether a brand colour is light enough for the player's dark background. */
export const checkIfColorWithinAcceptableThreshold = ({
  r,
  g,
  b,
}: Record<'r' | 'g' | 'b', number>) => 0.229 * r + 0.587 * g + 0.114 * b > 93 || r + g + b > 370;
