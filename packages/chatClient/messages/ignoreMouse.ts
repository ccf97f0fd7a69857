/** The list stands still when it has not scrolled for this long. */
const stillMs = 100;

/**
 * While people turn the mouse wheel, messages pass under the mouse, and each would show its menu button.
 * That makes scrolling slow, so the messages ignore the mouse until the list stands still. Returns a
 * clean-up function.
 */
export function ignoreMouseWhileScrolling(list: HTMLElement) {
  const messages = list.firstElementChild as HTMLElement;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function stop() {
    timer = undefined;
    messages.style.pointerEvents = '';
  }

  function wait() {
    clearTimeout(timer);
    timer = setTimeout(stop, stillMs);
  }

  function start() {
    messages.style.pointerEvents = 'none';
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
