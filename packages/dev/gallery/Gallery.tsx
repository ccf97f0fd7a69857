import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { GalleryScreens } from './GalleryScreens';

/** The gallery belongs to no app whose branding would settle the colours, so the phone does. */
const shellData = { ...defaultShellData, app: { ...defaultShellData.app, branding: undefined } };

/** Every component of the kit, to look at and to read about. */
export const Gallery = () => (
  <ShellContextProvider shellData={shellData}>
    <ThemeContextWrapper>
      <GalleryScreens />
    </ThemeContextWrapper>
  </ShellContextProvider>
);
