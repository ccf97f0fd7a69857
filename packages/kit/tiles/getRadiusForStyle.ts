import { RadiusStyle } from '../constants';

const radii: { [style in string]?: number } = {
  [RadiusStyle.Small]: 4,
  [RadiusStyle.Medium]: 8,
  [RadiusStyle.Large]: 16,
  [RadiusStyle.ExtraLarge]: 32,
};

/** The corner radius of a picture. For "circle", width and height must be numbers. */
export function getRadiusForStyle(style?: string, width?: unknown, height?: unknown) {
  if (style !== RadiusStyle.Circle) return radii[style ?? ''] ?? 0;
  return typeof width === 'number' && typeof height === 'number' ? Math.min(width, height) / 2 : 0;
}
