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
import { waitForOnlyOne } from './waitForOnlyOne.ts';
import { addToError, type Walk } from './walk.ts';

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
  /** A failure tells the steps of this walk. */
  walk?: Walk;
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

/** Opens a page in a second browser, for another person than that of the journey. */
export async function openBeside({ page, services }: Setup, path: string, viewport: ViewportSize) {
  const baseURL = new URL(page.url()).origin;
  const context = await page
    .context()
    .browser()!
    .newContext({ baseURL, viewport, storageState: usedPhone(baseURL) });
  page.once('close', () => void context.close().catch(() => {})); // the browser may be gone
  await context.addInitScript(`window.standinsPort = ${services.port}`);
  const other = await context.newPage();
  await other.goto(path);
  return other;
}

let browser: Promise<Browser> | undefined;
let pages: Promise<string> | undefined;

/** A time limit of the test runner would end the browser before the screenshot. */
const maxJourneyMinutes = 15;

/**
 * Defines an end-to-end test: it uses Keld in a real browser, with an empty profile. It also fails
 * if the page logs an error. After a failure it saves a screenshot.
 */
export function journey(name: string, options: Options, steps: (setup: Setup) => Promise<void>) {
  // created here, so that their stacks name the line of the journey
  const tooLong = new Error(`It takes longer than ${maxJourneyMinutes} minutes`);
  const loggedError = new Error('The page logged an error');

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
    const failure = new Promise<never>((_, reject) => {
      setTimeout(reject, maxJourneyMinutes * 60_000, tooLong).unref();
      const log = (error: string) => {
        errors.push(error);
        // the next step might wait for minutes for what a broken page never shows
        setTimeout(reject, 5000, loggedError).unref();
      };
      context.on('weberror', error => log(error.error().stack || String(error.error())));
      context.on('console', message => {
        const isError = message.type() === 'error' && !options.expectedErrors?.test(message.text());
        if (isError) log(`${message.text()} ${message.location().url}`);
      });
    });

    const page = await context.newPage();
    waitForOnlyOne(page);
    async function run() {
      await page.goto(options.path ?? '/');
      await steps({
        page,
        services,
        assertNoErrors(name) {
          if (errors.length) throw new Error(`${name} logged an error`);
        },
      });
      if (errors.length) throw loggedError;
    }
    try {
      await Promise.race([run(), failure]);
    } catch (thrown) {
      await page.screenshot({ path: screenshotOf(name) }).catch(() => {});
      const error = thrown as Error;
      options.walk?.addStepsTo(error);
      // they often explain why a step has failed
      if (errors.length) addToError(error, 'Logged by the page:', errors);
      throw error;
    } finally {
      await context.close();
      await services.close();
    }
  });
}

after(async () => (await browser)?.close());
