import { OverlayLayer } from './overlays/OverlayLayer';
import { OwnStyles } from './OwnStyles';
import type { RootFrameProps } from './RootFrame';

/** Browsers handle gestures and the keyboard themselves, so a root needs only a layer for overlays. */
export const RootFrame = ({ children }: RootFrameProps) => (
  <OwnStyles>
    <OverlayLayer>{children}</OverlayLayer>
  </OwnStyles>
);
