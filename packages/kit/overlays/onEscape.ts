/** What Escape closes, the newest last: one press closes one thing. */
const open: (() => void)[] = [];

function pressed(event: KeyboardEvent) {
  // a screen may have used the key itself, and in some languages it takes back what is being typed
  if (event.key !== 'Escape' || event.defaultPrevented || event.isComposing) return;
  open.at(-1)?.();
}

/** Until the returned function is called, Escape does this in place of anything older. */
export function onEscape(close: () => void) {
  if (!open.length) document.addEventListener('keydown', pressed);
  open.push(close);
  return () => {
    open.splice(open.indexOf(close), 1);
    if (!open.length) document.removeEventListener('keydown', pressed);
  };
}
