import type { BrowserContext } from 'playwright-core';

import type { RunningServices } from '../../standins/services/server.ts';
import type { PublishedPage } from './publish.ts';

export interface Sides {
  browser: BrowserContext;
  keld: PublishedPage;
  /** Shows the same with React Native alone. */
  bare: PublishedPage;
  services: RunningServices;
}

/** Opens a page that starts with this root. */
export async function open(
  browser: BrowserContext,
  { origin }: PublishedPage,
  start: { root: string; props: object },
) {
  const page = await browser.newPage();
  await page.addInitScript(start => Object.assign(window, { start }), start);
  await page.goto(origin);
  return page;
}

export const median = (values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
