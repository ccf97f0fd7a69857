/** Browsers play mouse events after a touch: a pointer is a mouse when it moves long after one. */
const silenceAfterTouch = 1000;

let lastTouch = -Infinity;
let isMouse = false;

function touched() {
  lastTouch = Date.now();
  isMouse = false;
}

function moved() {
  if (Date.now() - lastTouch >= silenceAfterTouch) isMouse = true;
}

globalThis.document?.addEventListener('touchstart', touched, { capture: true, passive: true });
globalThis.document?.addEventListener('touchmove', touched, { capture: true, passive: true });
globalThis.document?.addEventListener('mousemove', moved, true);

export const isHoverEnabled = () => isMouse;
