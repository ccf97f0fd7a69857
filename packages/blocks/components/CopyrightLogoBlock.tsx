import { KitCopyrightLogo } from '~/kit/KitComponents';

import type { BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';

interface CopyrightLogoBlockProps extends BlockProps {
  linkToWebsite?: boolean;
  /** A long press opens the shell's debug menu. */
  showDebug?: boolean;
}

/** The logo of the app's maker, at the end of a menu. */
export const CopyrightLogoBlock = ({
  linkToWebsite,
  showDebug,
  insetStyle,
  ...spacings
}: CopyrightLogoBlockProps) => (
  <KitCopyrightLogo
    linkToWebsite={linkToWebsite}
    showDebug={showDebug}
    viewStyle={[getBlockMargins(spacings), insetStyle]}
  />
);
