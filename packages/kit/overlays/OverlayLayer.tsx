import { createContext, type ReactNode, useContext, useState } from 'react';

/**
 * Where overlays go in the page. In the place of their component, later parts of the screen would
 * cover them, and a scroll view would scroll them away.
 */
export const OverlayLayers = createContext({ root: document.body, screen: document.body });

interface OverlayLayerProps {
  /** Also takes what covers the whole screen. */
  isForScreen?: boolean;
  children: ReactNode;
}

/** Lays the overlays of its content right above it. */
export function OverlayLayer({ isForScreen, children }: OverlayLayerProps) {
  const { screen } = useContext(OverlayLayers);
  const [layer] = useState(() => document.createElement('div'));
  return (
    <>
      <OverlayLayers value={{ root: layer, screen: isForScreen ? layer : screen }}>
        {children}
      </OverlayLayers>
      <div ref={place => place?.append(layer)} />
    </>
  );
}
