import type { Page } from 'playwright-core';

/** Longer than any transition takes on a slow machine. */
const maxOverlapMs = 15_000;

const isAmbiguous = (error: Error) => error.message.includes('strict mode violation');

let isInstalled = false;

/**
 * While one screen gives way to another, both can have the element that a step names. Playwright then fails
 * at once. With this, each step waits until there is only one such element, and fails if there are still
 * several after 15 seconds.
 */
export function waitForOnlyOne(page: Page) {
  if (isInstalled) return;
  isInstalled = true;
  const locator = Object.getPrototypeOf(page.locator('html'));
  for (const [name, { value: act }] of Object.entries(Object.getOwnPropertyDescriptors(locator))) {
    if (name === 'constructor' || typeof act !== 'function') continue;
    locator[name] = function tryAgain(this: unknown, ...args: unknown[]) {
      const end = Date.now() + maxOverlapMs;
      const retry = async (error: Error): Promise<unknown> => {
        if (!isAmbiguous(error) || Date.now() > end) throw error;
        await new Promise(resolve => setTimeout(resolve, 50));
        return act.apply(this, args).catch(retry);
      };
      const result = act.apply(this, args);
      return result instanceof Promise ? result.catch(retry) : result;
    };
  }
}
