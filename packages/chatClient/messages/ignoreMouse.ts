/** The list stands still when it has not scrolled for this long. */
const stillMs = 100;

/**
 * While people turn the mouse wheel, messages pass under the mouse, and each would show its menu button.
 * That makes scrolling slow, so an empty element covers them until the list stands still. Returns a
 * clean-up function.
 *
 * With `pointer-events: none`, the browser would look through all messages for each turn of the wheel.
 */
export function ignoreMouseWhileScrolling(list: HTMLElement, cover: HTMLElement) {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function stop() {
    timer = undefined;
    cover.hidden = true;
  }

  function wait() {
    clearTimeout(timer);
    timer = setTimeout(stop, stillMs);
  }

  function start() {
    cover.hidden = false;
    wait();
  }

  // other ways to scroll don't count: a new message must not interrupt a click
  const keepWaiting = () => timer !== undefined && wait();

  list.addEventListener('wheel', start, { passive: true });
  list.addEventListener('scroll', keepWaiting, { passive: true });
  return () => {
    clearTimeout(timer);
    list.removeEventListener('wheel', start);
    list.removeEventListener('scroll', keepWaiting);
  };
}
