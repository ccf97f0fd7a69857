import { KitSpacing } from '../tokenValues';

/** The names of spacings in pages from the server. */
export const SpacingType = {
  None: 'none',
  ExtraExtraSmall: 'xxs',
  ExtraSmall: 'xs',
  Small: 'small',
  Medium: 'medium',
  Large: 'large',
  ExtraLarge: 'xl',
  ExtraExtraLarge: 'xxl',
} as const;
export type SpacingType = (typeof SpacingType)[keyof typeof SpacingType];

const spacings: Record<SpacingType, number> = {
  none: 0,
  xxs: KitSpacing.xxs,
  xs: KitSpacing.xs,
  small: KitSpacing.s,
  medium: KitSpacing.m,
  large: KitSpacing.l,
  xl: KitSpacing.xl,
  xxl: KitSpacing.xxl,
};

/** The spacing in points: 0 for an unknown name, undefined without a name. */
export const getSpacing = (type?: string | null) =>
  type ? (spacings[type as SpacingType] ?? 0) : undefined;

/** The margin on both sides of a screen's content. The content is at most 800 points wide. */
export function calculateSpacing(width: number) {
  if (width < 640) return KitSpacing.l;
  if (width < 768) return KitSpacing.xl;
  if (width < 960) return KitSpacing.xxxl;
  return (width - Math.min(800, width - 380)) / 2 || 0;
}
