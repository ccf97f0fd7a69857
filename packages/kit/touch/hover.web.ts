/** Browsers also send mouse events after a touch. They are ignored for this long. */
const ignoreAfterTouchMs = 1000;

let lastTouch = -Infinity;
let isMouse = false;

function touched() {
  lastTouch = Date.now();
  isMouse = false;
}

function moved() {
  if (Date.now() - lastTouch >= ignoreAfterTouchMs) isMouse = true;
}

globalThis.document?.addEventListener('touchstart', touched, { capture: true, passive: true });
globalThis.document?.addEventListener('touchmove', touched, { capture: true, passive: true });
globalThis.document?.addEventListener('mousemove', moved, true);

export const isHoverEnabled = () => isMouse;
