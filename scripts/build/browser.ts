import { after } from 'node:test';

import { type BrowserContextOptions, chromium } from 'playwright-core';

import { findChromium } from '../chromium.ts';
import { maxStepMs } from '../project.ts';

/** The browser in which the tests open what the build has written. */
const browser = await chromium.launch({ executablePath: await findChromium() });
after(() => browser.close());

export async function newPage(options?: BrowserContextOptions) {
  const page = await browser.newPage(options);
  page.setDefaultTimeout(maxStepMs);
  return page;
}
