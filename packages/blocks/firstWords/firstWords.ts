import { getSchemeColors } from '~/kit/schemeColors';
import type { Theme } from '~/kit/ThemeContext';

import type { BlockPageFeed } from '../BlockData';
import { isLowContrastColor } from '../blockStyle';
import { drawBlocks } from './drawBlocks';

/**
 * What `keld.js` has begun for a new guest while the browser still downloads these scripts. The words
 * of the page are there before React can render it.
 */
export interface EarlyPage {
  /** The answer to the request for the page. */
  response: Promise<Response>;
  /** The element of the website that will show the page. */
  element: HTMLElement;
  /** Set by `keld.js` when Keld renders the page, or the website has removed it. */
  isOver?: boolean;
  /** Set while the first words are in the element. */
  words?: {
    /** Puts Keld's container below the words, which stay until Keld shows a text. */
    layOver(container: HTMLElement): void;
    /** Puts back what the element contained before. */
    remove(): void;
  };
}

/** A page with so many more blocks is longer than its element. */
const manyBlocks = 4;

/** The scheme of the website, which is usually that of the app. */
function schemeOf(element: Element | null): Theme {
  if (!element) return 'light';
  const color = getComputedStyle(element).backgroundColor;
  const [r = 0, g = 0, b = 0, alpha = 1] = (color.match(/[\d.]+/g) ?? []).map(Number);
  if (!alpha) return schemeOf(element.parentElement);
  return isLowContrastColor({ r, g, b }) ? 'light' : 'dark';
}

/** Whether Keld shows a text: the page, or an error. The text of a loader doesn't count. */
function hasText(container: HTMLElement) {
  const texts = document.createTreeWalker(container, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { textContent, parentElement } = texts.currentNode;
    if (textContent?.trim() && !parentElement?.closest('[aria-hidden=true]')) return true;
  }
  return false;
}

/** Shows the first words of a page, unless Keld renders it already. */
export function showFirstWords(page: EarlyPage, { blocks, align }: BlockPageFeed, given?: Theme) {
  const { element } = page;
  if (page.isOver || align === 'center') return;

  const theme = given ?? schemeOf(element);
  const before = Array.from(element.childNodes);
  const remove = () => element.replaceChildren(...before);

  const words = document.createElement('div');
  words.ariaHidden = 'true'; // screen readers wait for the page itself
  words.dataset.keldWords = '';
  words.style.cssText =
    'display: flex; flex-direction: column; height: 100%; width: 0; min-width: 100%; ' +
    'box-sizing: border-box; overflow: hidden scroll; pointer-events: none; text-shadow: none; ' +
    'letter-spacing: normal; word-spacing: normal; text-indent: 0; text-transform: none; ' +
    'padding: env(safe-area-inset-top) env(safe-area-inset-right) 0 env(safe-area-inset-left)';
  words.style.backgroundColor = getSchemeColors(theme).background;
  element.replaceChildren(words);

  const width = words.offsetWidth;
  const hasScrollbar = words.clientHeight > 0 && words.clientWidth < width;
  if (!hasScrollbar) words.style.overflow = 'hidden';
  const isCertain = drawPage();
  if (!isCertain || !words.textContent) return remove();

  /** Returns false if the words could be in other places on the page itself. */
  function drawPage(): boolean {
    words.replaceChildren();
    let drawn = 0;
    try {
      drawn = drawBlocks(blocks, { parent: words, width, theme });
    } catch {
      return false; // a block has wrong data: Keld leaves it out
    }
    const isShort = words.scrollHeight <= words.clientHeight;
    if (words.style.overflow === 'hidden' || !isShort) return true;
    if (drawn < blocks.length) return drawn + manyBlocks <= blocks.length;
    words.style.overflow = 'hidden'; // the whole page fits, so it has no scrollbar
    return drawPage();
  }

  page.words = {
    remove,
    layOver(container) {
      const { width, height } = words.getBoundingClientRect();
      const size = { width: `${width}px`, minWidth: '0', height: `${height}px` };
      Object.assign(words.style, { position: 'absolute', zIndex: '1', ...size });
      container.style.minHeight = size.height; // what is below the element stays where it is
      element.replaceChildren(words, container);

      const observer = new MutationObserver(() => hasText(container) && this.remove());
      observer.observe(container, { childList: true, subtree: true, characterData: true });
      this.remove = () => {
        observer.disconnect();
        words.remove();
        container.style.minHeight = '';
      };
    },
  };
}
