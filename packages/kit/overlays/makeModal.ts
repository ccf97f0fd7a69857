import { onEscape } from './onEscape';

/**
 * Makes a dialog modal: it gets the focus and the Escape key, and the page behind it can't scroll.
 * Returns a function that ends this and gives the focus back to the opener.
 */
export function makeModal(dialog: HTMLElement, opener: HTMLElement | null, close: () => void) {
  const undo = [
    onEscape(close),
    stopScrolling(dialog),
    moveFocus(dialog, opener),
    labelByFirstWords(dialog),
  ];
  return () => undo.forEach(run => run());
}

const openDialogs = new Set<Element>();
/** Also of dialogs that have closed. */
const openers = new WeakMap<Element, HTMLElement | null>();

/** The opener of a dialog. If it is in another one that has closed, the opener of that one. */
function findOpener(dialog: Element): HTMLElement | null | undefined {
  const opener = openers.get(dialog);
  const outer = opener?.closest('[role=dialog]');
  return outer && openers.has(outer) && !openDialogs.has(outer) ? findOpener(outer) : opener;
}

function moveFocus(dialog: HTMLElement, opener: HTMLElement | null) {
  openers.set(dialog, opener);
  const hasFocus = () => dialog.contains(document.activeElement);
  if (!hasFocus()) dialog.focus({ preventScroll: true });
  return () => {
    const isLost = document.activeElement === document.body;
    if (isLost || hasFocus()) findOpener(dialog)?.focus({ preventScroll: true });
  };
}

function stopScrolling(dialog: HTMLElement) {
  const { clientWidth, style } = document.documentElement;
  if (!openDialogs.size) {
    // keeps the space of the scroll bar free, so that the page doesn't jump
    if (innerWidth > clientWidth) style.scrollbarGutter = 'stable';
    style.overflow = 'hidden';
  }
  openDialogs.add(dialog);
  return () => {
    openDialogs.delete(dialog);
    if (!openDialogs.size) style.overflow = style.scrollbarGutter = '';
  };
}

/** Labels a dialog without an `aria-label` with the first text in it, as soon as there is one. */
function labelByFirstWords(dialog: HTMLElement) {
  const observer = new MutationObserver(findLabel);

  function findLabel() {
    dialog.ariaLabel ||= firstWords(dialog);
    if (dialog.ariaLabel) observer.disconnect();
  }

  observer.observe(dialog, { childList: true, characterData: true, subtree: true });
  findLabel();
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
    if (document.activeElement === element) return; // hidden and disabled ones don't take it
  }
}

const elementsIn = (dialog: HTMLElement) => Array.from(dialog.querySelectorAll<HTMLElement>('*'));

export const focusFirst = (dialog: HTMLElement) => focusOneOf(elementsIn(dialog));
export const focusLast = (dialog: HTMLElement) => focusOneOf(elementsIn(dialog).reverse());
