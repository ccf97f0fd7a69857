/** What browsers need around a root: a place for what lies over it. They bring gestures and the keyboard themselves. */
export { OverlayLayer as RootFrame } from './overlays/OverlayLayer';
