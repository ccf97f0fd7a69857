import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import path from 'node:path';
import { after } from 'node:test';

import { type Browser, chromium, type Page, type ViewportSize } from 'playwright-core';

import { findChromium } from '../scripts/chromium.ts';
import { builtShell } from '../scripts/project.ts';
import { type RunningServices, startServices } from '../standins/services/server.ts';

export interface Bench {
  page: Page;
  /** this journey's own copy of the services */
  services: RunningServices;
  close(): Promise<void>;
}

let browser: Promise<Browser> | undefined;
let pages: Promise<string> | undefined;

/**
 * Opens an address of the stand-in shell, such as `/?device=ios&root=Dev&props={}`, in a fresh
 * browser profile. Whatever the page reports as an error fails the journey when it closes.
 */
export async function openBench(
  options: { path?: string; viewport?: ViewportSize } = {},
): Promise<Bench> {
  browser ??= findChromium().then(executablePath => chromium.launch({ executablePath }));
  pages ??= servePages();
  const services = await startServices({ port: 0 });
  const context = await (
    await browser
  ).newContext({
    baseURL: await pages,
    viewport: options.viewport ?? { width: 390, height: 844 },
  });
  await context.addInitScript(`window.standinsPort = ${services.port}`);

  const errors: string[] = [];
  context.on('weberror', error => errors.push(error.error().stack ?? String(error.error())));
  context.on('console', message => message.type() === 'error' && errors.push(message.text()));

  const page = await context.newPage();
  await page.goto(options.path ?? '/');
  return {
    page,
    services,
    async close() {
      await context.close();
      await services.close();
      if (errors.length) throw new Error(`The page reported errors:\n${errors.join('\n')}`);
    },
  };
}

const types: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript' };

/** Serves the built page, whatever the path, and its files. */
async function servePages() {
  if (!existsSync(builtShell)) throw new Error('Build the page first: npm run test:journeys');
  const server = createServer((request, response) => {
    const { pathname } = new URL(request.url!, 'http://localhost');
    const asked = path.join(builtShell, path.normalize(pathname));
    const isFile = existsSync(asked) && statSync(asked).isFile();
    const file = isFile ? asked : path.join(builtShell, 'index.html');
    const type = types[path.extname(file)];
    if (type) response.setHeader('Content-Type', `${type}; charset=utf-8`);
    createReadStream(file).pipe(response);
  });
  await new Promise<void>(resolve => server.listen(0, resolve));
  server.unref();
  return `http://localhost:${(server.address() as AddressInfo).port}`;
}

after(async () => (await browser)?.close());
