import { createContext, type ReactNode, useContext, useState } from 'react';

const { body } = document;

/**
 * Where overlays go in the page. In the place of their component, later parts of the screen would
 * cover them, and a scroll view would scroll them away.
 */
export const OverlayLayers = createContext({ popups: body, root: body, screen: body });

interface OverlayLayerProps {
  /** Also takes what covers the whole screen. */
  isForScreen?: boolean;
  children: ReactNode;
}

/** Lays the overlays of its content right above it: popups, and above them sheets. */
export function OverlayLayer({ isForScreen, children }: OverlayLayerProps) {
  const { screen } = useContext(OverlayLayers);
  const [popups] = useState(makePopupLayer);
  const [root] = useState(() => document.createElement('div'));
  return (
    <>
      <OverlayLayers value={{ popups, root, screen: isForScreen ? root : screen }}>
        {children}
      </OverlayLayers>
      <div ref={place => place?.append(popups, root)} />
    </>
  );
}

function makePopupLayer() {
  const layer = document.createElement('div');
  layer.style.isolation = 'isolate'; // the stacking orders of popups count only among them
  return layer;
}
