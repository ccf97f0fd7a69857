import type { ViewStyle } from 'react-native';

import { KitColors } from '../tokens';

/**
 * Stands around the border of a field that has the focus. The border is dark, and white around it
 * shows it on a dark page too. Around the red of an invalid field, grey shows on any page.
 */
export const focusRing = (isValid: boolean): ViewStyle => ({
  outlineWidth: 2,
  outlineStyle: 'solid',
  outlineColor: isValid ? KitColors.N0 : KitColors.N500,
});

/** Takes away the browser's own ring, where the field has its. */
export const noOutline = { outlineStyle: 'none' } as object;
