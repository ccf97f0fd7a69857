import type { ReactNode } from 'react';

import { ThemeContextWrapper, useThemeContext } from './ThemeContext';

/** Keeps texts readable on a white card in a dark root. */
export function OnWhite({ children }: { children: ReactNode }) {
  const { fontFamily, androidWeights } = useThemeContext();
  return (
    <ThemeContextWrapper theme="light" {...{ fontFamily, androidWeights }}>
      {children}
    </ThemeContextWrapper>
  );
}
