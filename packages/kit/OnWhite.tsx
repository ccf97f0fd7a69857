import type { ReactNode } from 'react';

import { ThemeContextWrapper, useThemeContext } from './ThemeContext';

/** Gives its children the colours of a light screen. For white cards on dark screens. */
export function OnWhite({ children }: { children: ReactNode }) {
  const { fontFamily, androidWeights } = useThemeContext();
  return (
    <ThemeContextWrapper theme="light" fontFamily={fontFamily} androidWeights={androidWeights}>
      {children}
    </ThemeContextWrapper>
  );
}
