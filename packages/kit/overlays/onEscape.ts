/** Functions that close the open overlays, the newest last. Escape calls only the last one. */
const closeFunctions: (() => void)[] = [];

function pressed(event: KeyboardEvent) {
  // the screen may have handled the key, and input methods, such as for Japanese, use it to cancel
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
  closeFunctions.at(-1)?.();
}

/** Makes Escape call `close`, instead of older functions. Returns a function that undoes it. */
export function onEscape(close: () => void) {
  if (!closeFunctions.length) document.addEventListener('keydown', pressed);
  closeFunctions.push(close);
  return () => {
    closeFunctions.splice(closeFunctions.indexOf(close), 1);
    if (!closeFunctions.length) document.removeEventListener('keydown', pressed);
  };
}
