/** Browsers keep what is on the screen in its place when something below it changes, but Safari doesn't. */
const hasScrollAnchoring = () => globalThis.CSS?.supports('overflow-anchor', 'auto') ?? true;

/**
 * For a list that begins at its end: there, a new message would push away those that people are reading, and
 * so would the line that says who is typing. `messages` stands in the content of the list. Returns a clean-up
 * function.
 */
export function keepPlace(list: HTMLElement, messages: HTMLElement, isReading: () => boolean) {
  if (hasScrollAnchoring()) return undefined;
  const content = messages.parentElement!;
  const getBottom = (element: Element) => element.getBoundingClientRect().bottom;
  const getHeightBelow = (message: Element) => getBottom(content) - getBottom(message);
  const findNewest = () => {
    const message = messages.lastElementChild;
    return message && { message, heightBelow: getHeightBelow(message) };
  };
  let newest = findNewest();

  // runs before the browser paints the change
  const observer = new MutationObserver(() => {
    if (newest?.message.isConnected && isReading()) {
      const growth = Math.round(getHeightBelow(newest.message) - newest.heightBelow);
      // not after older messages have come: this ends a scroll that is under way
      if (growth) list.scrollTop -= growth;
    }
    newest = findNewest();
  });
  for (const parent of [content, messages]) observer.observe(parent, { childList: true });
  return () => observer.disconnect();
}
