import { existsSync } from 'node:fs';
import path from 'node:path';
import { after, test } from 'node:test';

import { type Browser, chromium, type Page, type ViewportSize } from 'playwright-core';

import { findChromium } from '../scripts/chromium.ts';
import { builtShell, cache, root } from '../scripts/project.ts';
import { servePages } from '../scripts/servePages.ts';
import { type RunningServices, startServices } from '../standins/services/server.ts';

export interface Bench {
  page: Page;
  /** this journey's own copy of the services */
  services: RunningServices;
}

interface Start {
  /** an address of the stand-in shell, such as `/?device=ios&root=Dev&props={}` */
  path?: string;
  viewport?: ViewportSize;
  /** what the browser reports because of what the journey does, such as ending the services */
  expectedErrors?: RegExp;
}

let browser: Promise<Browser> | undefined;
let pages: Promise<string> | undefined;

/**
 * A test that goes through Keld as a person does, in a fresh browser profile. It also fails when
 * the page reports an error. A picture of the page at the moment of a failure is kept.
 */
export function journey(name: string, start: Start, steps: (bench: Bench) => Promise<void>) {
  test(name, { timeout: 60_000 }, async () => {
    if (!existsSync(builtShell)) throw new Error('Build the page first: npm run test:journeys');
    browser ??= findChromium().then(executablePath => chromium.launch({ executablePath }));
    pages ??= servePages(builtShell);
    const context = await (
      await browser
    ).newContext({
      baseURL: await pages,
      viewport: start.viewport ?? { width: 390, height: 844 },
    });
    const services = await startServices({ port: 0 });
    await context.addInitScript(`window.standinsPort = ${services.port}`);

    const errors: string[] = [];
    context.on('weberror', error => errors.push(error.error().stack ?? String(error.error())));
    context.on('console', message => {
      const isError = message.type() === 'error' && !start.expectedErrors?.test(message.text());
      if (isError) errors.push(message.text());
    });

    const page = await context.newPage();
    try {
      await page.goto(start.path ?? '/');
      await steps({ page, services });
      if (errors.length) throw new Error(`The page reported errors:\n${errors.join('\n')}`);
    } catch (error) {
      const picture = path.join(cache, 'failed', `${name.replace(/\W+/g, '-')}.png`);
      await page.screenshot({ path: picture }).catch(() => {});
      console.log(`What the page showed: ${path.relative(root, picture)}`);
      throw error;
    } finally {
      await context.close();
      await services.close();
    }
  });
}

after(async () => (await browser)?.close());
