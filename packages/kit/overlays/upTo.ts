import { type DimensionValue, Platform } from 'react-native';

/** A greatest width that also keeps to the screen. Browsers would let a long word reach beyond it. */
export const upTo = (width: number) =>
  Platform.OS === 'web' ? (`min(${width}px, 100%)` as DimensionValue) : width;
