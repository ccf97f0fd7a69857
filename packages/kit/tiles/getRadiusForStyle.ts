import { RadiusStyle } from '../constants';

const radii: { [style in string]?: number } = {
  [RadiusStyle.Small]: 4,
  [RadiusStyle.Medium]: 8,
  [RadiusStyle.Large]: 16,
  [RadiusStyle.ExtraLarge]: 32,
};

/** The corners of a picture of this size. A width in per cent can't become a circle. */
export function getRadiusForStyle(style?: string, width?: unknown, height?: unknown) {
  if (style !== RadiusStyle.Circle) return radii[style ?? ''] ?? 0;
  return typeof width === 'number' && typeof height === 'number' ? Math.min(width, height) / 2 : 0;
}
