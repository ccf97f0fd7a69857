import { OverlayLayer } from './overlays/OverlayLayer';
import type { RootFrameProps } from './RootFrame';

const elements = 'a, button, h1, h2, h3, h4, h5, h6, hr, img, input, option, select, textarea';

/**
 * Websites that show our screens often style all buttons, links or headings. These rules undo that. They
 * are stronger than rules for elements, but weaker than the classes of react-native-web. Buttons then need
 * the page's font, because browsers give them another one.
 */
const style = document.createElement('style');
style.textContent = `
  html body div:where([data-keld]) :is(${elements}) { all: revert }
  html body div:where([data-keld]) button { font-family: inherit }
  [data-keld] {
    display: contents;
    letter-spacing: normal;
    text-indent: 0;
    text-shadow: none;
    text-transform: none;
    word-spacing: normal;
  }`;
document.head.append(style);

/** Browsers handle gestures and the keyboard themselves, so a root needs only a layer for overlays. */
export const RootFrame = ({ children }: RootFrameProps) => (
  <div data-keld="">
    <OverlayLayer>{children}</OverlayLayer>
  </div>
);
