import type { Page } from 'playwright-core';

/** Lets Chromium handle presses like Safari, until the page loads anew. */
export const pressLikeSafari = (page: Page) =>
  page.evaluate(() => {
    // a pressed button takes no focus, and the field that had it loses it
    addEventListener('mousedown', event => {
      const button = (event.target as Element).closest('button:not([tabindex])');
      if (!button || event.defaultPrevented) return;
      event.preventDefault();
      (document.activeElement as HTMLElement).blur();
    });
    // a new tab opens only during the press itself
    const { open } = window;
    window.open = (...target) => (window.event instanceof UIEvent ? open(...target) : null);
  });
