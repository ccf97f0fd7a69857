import type { Browser, BrowserContext, BrowserContextOptions, Page } from 'playwright-core';

import type { RunningServices } from '../../standins/services/server.ts';
import type { PublishedPage } from './publish.ts';

/** The two pages to compare, and the browser and services they use. */
export interface Sides {
  context: BrowserContext;
  keld: PublishedPage;
  /** Shows the same with React Native alone. */
  bare: PublishedPage;
  services: RunningServices;
}

/** The root that a page starts with. */
export interface Start {
  root: string;
  props: object;
}

export const viewport = { width: 390, height: 844 };

/** Lets the pages of a browser find the services. */
export const nameServices = (context: BrowserContext, { port }: RunningServices) =>
  context.addInitScript(`window.standinsPort = ${port}`);

/** A browser that has loaded and stored nothing yet. */
export async function newVisitor(
  browser: Browser,
  services: RunningServices,
  options?: BrowserContextOptions,
) {
  const context = await browser.newContext({ viewport, ...options });
  await nameServices(context, services);
  return context;
}

/** Opens a page that starts with this root. Calls `prepare` before the page loads. */
export async function open(
  context: BrowserContext,
  { origin }: PublishedPage,
  start: Start,
  prepare?: (page: Page) => Promise<void>,
) {
  const page = await context.newPage();
  await page.addInitScript(start => Object.assign(window, { start }), start);
  await prepare?.(page);
  await page.goto(origin);
  return page;
}

export const median = (values: number[]) =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
