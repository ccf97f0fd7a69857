import { existsSync, rmSync } from 'node:fs';
import { after, test } from 'node:test';

import {
  type Browser,
  type BrowserContextOptions,
  chromium,
  type Page,
  type ViewportSize,
} from 'playwright-core';

import { findChromium } from '../scripts/chromium.ts';
import { builtShell, maxStepMs, screenshotOf } from '../scripts/project.ts';
import { servePages } from '../scripts/servePages.ts';
import { type RunningServices, startServices } from '../standins/services/server.ts';

/** What the steps of a journey receive. */
export interface Setup {
  page: Page;
  /** The stand-in services. Every journey has its own server with its own data. */
  services: RunningServices;
  /** Fails if the page has logged an error so far. The name says what was open. */
  assertNoErrors(name: string): void;
}

interface Options {
  /** The page to open in the stand-in shell, such as `/?device=ios&root=Dev&props={}`. */
  path?: string;
  /** Default: the size of a phone. */
  viewport?: ViewportSize;
  /** Of the device, such as "Asia/Tokyo". */
  timezoneId?: string;
  /** Console errors that the journey causes on purpose, for example by stopping the services. */
  expectedErrors?: RegExp;
}

/**
 * What the user has seen and answered before: the hints at the account menu and the question about
 * notifications would take the first presses.
 */
export const usedPhone = (origin: string): BrowserContextOptions['storageState'] => ({
  cookies: [],
  origins: [
    {
      origin,
      localStorage: [
        { name: 'account-avatar-callout', value: 'true' },
        { name: 'precheck-calloutsunday-morning', value: 'true' },
        { name: 'pushPermission', value: 'denied' },
      ],
    },
  ],
});

let browser: Promise<Browser> | undefined;
let pages: Promise<string> | undefined;

/** A time limit of the test runner would end the browser before the screenshot. */
const maxJourneyMinutes = 15;

/**
 * Defines an end-to-end test: it uses Keld in a real browser, with an empty profile. It also fails
 * if the page logs an error. After a failure it saves a screenshot.
 */
export function journey(name: string, options: Options, steps: (setup: Setup) => Promise<void>) {
  test(name, async () => {
    if (!existsSync(builtShell)) throw new Error('Build the page first: npm run test:journeys');
    browser ??= findChromium().then(executablePath => chromium.launch({ executablePath }));
    pages ??= servePages(builtShell);
    const context = await (
      await browser
    ).newContext({
      baseURL: await pages,
      viewport: options.viewport ?? { width: 390, height: 844 },
      timezoneId: options.timezoneId,
      storageState: usedPhone(await pages),
    });
    const services = await startServices({ port: 0 });
    context.setDefaultTimeout(maxStepMs);
    await context.addInitScript(`window.standinsPort = ${services.port}`);

    rmSync(screenshotOf(name), { force: true });
    const errors: string[] = [];
    context.on('weberror', error => errors.push(error.error().stack || String(error.error())));
    context.on('console', message => {
      const isError = message.type() === 'error' && !options.expectedErrors?.test(message.text());
      if (isError) errors.push(`${message.text()} ${message.location().url}`);
    });

    function assertNoErrors(name = 'The page') {
      if (errors.length) throw new Error(`${name} logged an error`);
    }

    const page = await context.newPage();
    const timeout = new Promise<never>((_, reject) => {
      const error = new Error(`It takes longer than ${maxJourneyMinutes} minutes.`);
      setTimeout(reject, maxJourneyMinutes * 60_000, error).unref();
    });
    try {
      await page.goto(options.path ?? '/');
      await Promise.race([steps({ page, services, assertNoErrors }), timeout]);
      assertNoErrors();
    } catch (thrown) {
      await page.screenshot({ path: screenshotOf(name) }).catch(() => {});
      const error = thrown as Error;
      if (errors.length) {
        // they often explain why a step has failed
        const logged = `\nLogged by the page:\n${errors.join('\n')}`;
        error.message += logged;
        error.stack += logged;
      }
      throw error;
    } finally {
      await context.close();
      await services.close();
    }
  });
}

after(async () => (await browser)?.close());
