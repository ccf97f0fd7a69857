import { SizeClassV2 } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

/** The width of the picture divided by its height. */
export const IMAGE_RATIO = 16 / 9;

/** The band below the picture, which has its average colour. Only in the vertical layout. */
export const HERO_IMAGE_SOLID_FILL_HEIGHT = 62;
/** The part of the picture that fades into this band. */
export const HERO_IMAGE_LINEAR_FILL_HEIGHT = 105;

const sideInsets: Partial<Record<SizeClassV2, number>> = {
  [SizeClassV2.S]: KitSpacing.xl,
  [SizeClassV2.M]: KitSpacing.xxxxl,
  [SizeClassV2.L]: 84,
  [SizeClassV2.XL]: 0,
  [SizeClassV2.XXL]: 0,
};

/** On the widest screens the picture has a fixed size. */
const widestWidth = 474;

function getBackdropExtraHeight(sizeClass: SizeClassV2) {
  if (sizeClass < SizeClassV2.S) return 114;
  return sizeClass < SizeClassV2.XL ? 126 : 72;
}

/** The sizes of the header. On wider screens the texts are beside the picture, else over it. */
export function getHeaderMeasures(sizeClass: SizeClassV2, windowWidth: number) {
  const isHorizontal = sizeClass >= SizeClassV2.S;
  const sideInset = sideInsets[sizeClass] ?? KitSpacing.l;
  const gap = sizeClass < SizeClassV2.M ? KitSpacing.xl : KitSpacing.xxl;
  const innerWidth = windowWidth - 2 * sideInset;
  const flexibleWidth = isHorizontal ? (innerWidth - gap) / 2 : innerWidth;
  const width = sizeClass >= SizeClassV2.XL ? widestWidth : flexibleWidth;
  const height = width / IMAGE_RATIO;
  return {
    isHorizontal,
    gap,
    image: { width, height },
    blockHeight: height + (isHorizontal ? 0 : HERO_IMAGE_SOLID_FILL_HEIGHT),
    backdropExtraHeight: getBackdropExtraHeight(sizeClass),
  };
}
