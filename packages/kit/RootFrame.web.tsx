/**
 * Browsers need only a layer for overlays around a root: they handle gestures and the keyboard
 * themselves.
 */
export { OverlayLayer as RootFrame } from './overlays/OverlayLayer';
