import type { ViewStyle } from 'react-native';

import { KitColors } from '../tokens';

/**
 * An outline around the border of the focused field. White makes the dark border visible on a dark
 * page too. Around the red border of an invalid field, grey is visible on any page.
 */
export const focusRing = (isValid: boolean): ViewStyle => ({
  outlineWidth: 2,
  outlineStyle: 'solid',
  outlineColor: isValid ? KitColors.N0 : KitColors.N500,
});

/** Removes the browser's own outline, for fields with a focus ring of their own. */
export const noOutline = { outlineStyle: 'none' } as object;
