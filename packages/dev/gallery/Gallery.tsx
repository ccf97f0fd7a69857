import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { GalleryScreens } from './GalleryScreens';

/** Without branding, the gallery uses the colour scheme of the phone. */
const shellData = { ...defaultShellData, app: { ...defaultShellData.app, branding: undefined } };

/** Previews of the kit's components, with a table of their props. */
export const Gallery = () => (
  <ShellContextProvider shellData={shellData}>
    <ThemeContextWrapper>
      <GalleryScreens />
    </ThemeContextWrapper>
  </ShellContextProvider>
);
