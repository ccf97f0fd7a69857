import { onEscape } from './onEscape';

/**
 * Gives the page to a dialog: the focus, which goes back to the opener, and the Escape key. Nothing
 * scrolls behind it.
 */
export function holdPage(dialog: HTMLElement, opener: HTMLElement | null, close: () => void) {
  const undo = [
    onEscape(close),
    stopScrolling(),
    moveFocus(dialog, opener),
    nameByFirstWords(dialog),
  ];
  return () => undo.forEach(run => run());
}

function moveFocus(dialog: HTMLElement, opener: HTMLElement | null) {
  const hasFocus = () => dialog.contains(document.activeElement);
  if (!hasFocus()) dialog.focus({ preventScroll: true });
  return () => {
    const isLost = document.activeElement === document.body;
    if (isLost || hasFocus()) opener?.focus({ preventScroll: true });
  };
}

let holders = 0;

function stopScrolling() {
  const { clientWidth, style } = document.documentElement;
  if (!holders++) {
    // what stands beside a scroll bar must not jump when it goes
    if (innerWidth > clientWidth) style.scrollbarGutter = 'stable';
    style.overflow = 'hidden';
  }
  return () => {
    if (!--holders) style.overflow = style.scrollbarGutter = '';
  };
}

/** A dialog without a name is announced by the first words in it, as soon as there are any. */
function nameByFirstWords(dialog: HTMLElement) {
  const observer = new MutationObserver(findName);

  function findName() {
    dialog.ariaLabel ||= firstWords(dialog);
    if (dialog.ariaLabel) observer.disconnect();
  }

  observer.observe(dialog, { childList: true, characterData: true, subtree: true });
  findName();
  return () => observer.disconnect();
}

function firstWords(element: HTMLElement) {
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const text = texts.currentNode.nodeValue!.trim();
    if (text) return text;
  }
  return null;
}

const canHaveFocus = (element: HTMLElement) => element.tabIndex >= 0;

function focusOneOf(elements: HTMLElement[]) {
  for (const element of elements.filter(canHaveFocus)) {
    element.focus();
    if (document.activeElement === element) return; // the others are hidden or switched off
  }
}

const within = (dialog: HTMLElement) => Array.from(dialog.querySelectorAll<HTMLElement>('*'));

export const focusFirst = (dialog: HTMLElement) => focusOneOf(within(dialog));
export const focusLast = (dialog: HTMLElement) => focusOneOf(within(dialog).reverse());
