import { lazy, Suspense } from 'react';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

const GalleryScreens = lazy(() => import('./GalleryScreens'));

/** The gallery belongs to no app whose branding would settle the colours, so the phone does. */
const shellData = { ...defaultShellData, app: { ...defaultShellData.app, branding: undefined } };

/** Every component of the kit, to look at and to read about. It loads when a developer opens it. */
export const Gallery = () => (
  <ShellContextProvider shellData={shellData}>
    <ThemeContextWrapper>
      <Suspense>
        <GalleryScreens />
      </Suspense>
    </ThemeContextWrapper>
  </ShellContextProvider>
);
