/*
 * Nests the theme, size class and safe area providers around a page's content, so that whatever
 * stands inside can read all three. The theme is outermost, and the log line runs on each render.
 */
import debug from 'debug';
import type { ReactNode } from 'react';

import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

const log = debug('keld:native-shell:notFound:AppWrapper');

/** The providers of pages with only a message. */
export function AppWrapper({ children }: { children: ReactNode }) {
  log('Init not found page app wrapper');
  return (
    <ThemeContextWrapper>
      <SizeClassContextProvider>
        <KitSafeAreaProvider>{children}</KitSafeAreaProvider>
      </SizeClassContextProvider>
    </ThemeContextWrapper>
  );
}
