import type { Browser } from 'playwright-core';

import type { RunningServices } from '../../standins/services/server.ts';
import type { PublishedPage } from './publish.ts';
import { newVisitor } from './sides.ts';

/** The scripts that a new visitor's browser loads before the amount of a gift can be typed. */
export async function findGivingScripts(
  browser: Browser,
  { origin }: PublishedPage,
  services: RunningServices,
): Promise<string[]> {
  const context = await newVisitor(browser, services);
  const page = await context.newPage();
  await page.goto(`${origin}/grace/give`);
  await page.getByRole('textbox').first().waitFor();
  const addresses = await page.evaluate(() =>
    performance.getEntriesByType('resource').map(({ name }) => name),
  );
  await context.close();
  return addresses
    .filter(address => address.startsWith(origin) && address.endsWith('.js'))
    .map(address => new URL(address).pathname);
}
