import { type DimensionValue, Platform } from 'react-native';

/** A `maxWidth` that never exceeds the parent's width, as long words in browsers would do. */
export const withinParent = (width: number) =>
  Platform.OS === 'web' ? (`min(${width}px, 100%)` as DimensionValue) : width;
