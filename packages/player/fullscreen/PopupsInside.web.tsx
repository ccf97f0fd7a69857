import type { ReactNode } from 'react';

import { OverlayLayer } from '~/kit/overlays/OverlayLayer';

/** A fullscreen player hides the rest of the page, so its popups must be inside it. */
export const PopupsInside = ({ children }: { children: ReactNode }) => (
  <OverlayLayer isForScreen>{children}</OverlayLayer>
);
