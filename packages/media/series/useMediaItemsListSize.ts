import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

/** `margin` is the gap between rows, `imageWidth` the width of their pictures. */
const sizes = {
  s: { margin: KitSpacing.xl, imageWidth: 135 },
  m: { margin: KitSpacing.xxl, imageWidth: 204 },
  l: { margin: KitSpacing.xxl, imageWidth: 256 },
};

export function useMediaItemsListSize() {
  const { sizeClassV2 } = useSizeClass();
  const isSmall = sizeClassV2 < SizeClassV2.S;
  const tShirtSize = isSmall ? 's' : sizeClassV2 === SizeClassV2.S ? 'm' : 'l';
  return { tShirtSize, ...sizes[tShirtSize] } as const;
}
