import { type ReactNode, useContext } from 'react';

import { OverlayLayer, OverlayLayers } from '~/kit/overlays/OverlayLayer';
import { RootMessages } from '~/kit/overlays/RootMessages';

import type { PopupsInsideProps } from './PopupsInside';

/**
 * A fullscreen player hides the rest of the page, so its sheets and messages must be inside it.
 * Otherwise sheets belong to the page: inside the player, the content below would cover them.
 */
export function PopupsInside({ isFullscreen, children }: PopupsInsideProps) {
  const page = useContext(OverlayLayers);
  return (
    <OverlayLayer isForScreen>
      <Sheets page={isFullscreen ? undefined : page}>{children}</Sheets>
      {isFullscreen && <RootMessages />}
    </OverlayLayer>
  );
}

interface SheetsProps {
  /** The layers of the page, if the sheets belong there. */
  page?: { root: HTMLElement; screen: HTMLElement };
  children: ReactNode;
}

function Sheets({ page, children }: SheetsProps) {
  const player = useContext(OverlayLayers);
  const { root, screen } = page ?? player;
  return <OverlayLayers value={{ ...player, root, screen }}>{children}</OverlayLayers>;
}
