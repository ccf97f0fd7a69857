import type { DimensionValue } from 'react-native';

import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';

/** The width of a message's card. On small screens it is as wide as the column. */
export function useCardWidth(large: DimensionValue, medium: DimensionValue): DimensionValue {
  const { sizeClass } = useSizeClass();
  if (sizeClass === SizeClass.Small) return '100%';
  return sizeClass === SizeClass.Medium ? medium : large;
}
