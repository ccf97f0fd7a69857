import { createContext, type ReactNode, useContext, useState } from 'react';

const { body } = document;

/**
 * The DOM elements into which overlays are rendered. Inside their own component, later parts of the
 * screen would cover them, and a scroll view would scroll them away.
 */
export const OverlayLayers = createContext({ popups: body, root: body, screen: body });

interface OverlayLayerProps {
  /** Also contains the overlays that cover the whole screen. */
  isForScreen?: boolean;
  children: ReactNode;
}

/** Shows the overlays of its children directly above them, sheets above popups. */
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
  layer.style.isolation = 'isolate'; // a popup's z-index counts only among popups
  return layer;
}
