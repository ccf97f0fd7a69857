import { after } from 'node:test';

import { type BrowserContextOptions, chromium, type Page } from 'playwright-core';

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

/** What every screen requests first. */
const start = {
  token: { access_token: 'guest', expires_in: 3600 },
  CHURCH: { id: 'CHURCH', org_key: 'church', title: 'Grace Church' },
};

/** Answers a page in place of the services. `responses` has the bodies, by a part of the URL. */
export const playServices = (page: Page, responses: Record<string, object> = {}) =>
  page.route(/example\.org/, route => {
    const url = route.request().url();
    const found = Object.entries({ ...responses, ...start }).find(([part]) => url.includes(part));
    const headers = { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': '*' };
    return route.fulfill({ json: found?.[1] ?? {}, headers });
  });
