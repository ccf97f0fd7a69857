import type { ColorEntry } from '../ThemeContext';

/** The kit's own colours are the same in light and dark schemes. */
export const getAppScheme = (): keyof ColorEntry => 'default';

/**
 * For parts of the kit that look the same in every scheme. What follows the light or dark scheme
 * takes its colours from `useSchemeColors`.
 */
export const colorForScheme = (entry: ColorEntry) => entry[getAppScheme()];
