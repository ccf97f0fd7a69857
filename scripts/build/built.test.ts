import assert from 'node:assert/strict';
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { after, test } from 'node:test';

import { chromium } from 'playwright-core';

import { findChromium } from '../chromium.ts';
import { cache, ended, runTool } from '../project.ts';
import { servePages } from '../servePages.ts';
import { dist } from './bundle.ts';

const browser = await chromium.launch({ executablePath: await findChromium() });
after(() => browser.close());

const keld = await servePages(path.join(dist, 'web'));

async function openPage(address: string) {
  const page = await browser.newPage();
  const errors: string[] = [];
  page.on('pageerror', error => errors.push(String(error)));
  page.on('requestfailed', request => errors.push(`${request.url()} is missing`));
  await page.goto(address);
  return { page, errors };
}

/** Writes files of somebody who uses what we have built. */
function makeHost(name: string, files: Record<string, string>) {
  const folder = path.join(cache, 'hosts', name);
  mkdirSync(folder, { recursive: true });
  for (const [file, text] of Object.entries(files)) writeFileSync(path.join(folder, file), text);
  return folder;
}

test('the built page shows a screen', async () => {
  const { page, errors } = await openPage(keld);
  await page.getByText('KitAvatar').waitFor();
  assert.deepEqual(errors, []);
});

test('a page of another site shows two screens, and ends one', async () => {
  const site = await servePages(makeHost('site', { 'index.html': churchPage }));
  const { page, errors } = await openPage(site);
  page.on('request', request => {
    if (request.url().startsWith(site)) errors.push(`${request.url()} lies with Keld`);
  });
  const rows = page.getByText('KitBadge');
  await rows.nth(1).waitFor();
  const [low, high] = await Promise.all([rows.nth(0).boundingBox(), rows.nth(1).boundingBox()]);
  assert.ok(low!.y < 300 && high!.y > 300, 'each stays in its element');

  await rows.nth(1).click(); // has an arrow back, which is a picture
  await page.getByText('Props').waitFor();
  await page.evaluate('low.end()');
  assert.equal(await page.locator('#low').innerHTML(), '');
  assert.ok(await page.getByText('Props').isVisible());
  assert.deepEqual(errors, []);
});

const churchPage = `<!doctype html>
  <div id="low" style="height: 300px"></div>
  <p>Sundays at ten</p>
  <div id="high" style="height: 600px"></div>
  <script src="${keld}/keld.js"></script>
  <script>
    const low = keld.start('Gallery', document.getElementById('low'));
    const high = keld.start('Gallery', document.getElementById('high'));
  </script>`;

test('a TypeScript project of others finds the types of the library', async () => {
  const compilerOptions = { strict: true, noEmit: true, paths: { 'keld/*': ['../../library/*'] } };
  const config = { extends: 'expo/tsconfig.base', compilerOptions, files: ['App.tsx'] };
  const folder = makeHost('app', { 'App.tsx': app, 'tsconfig.json': JSON.stringify(config) });
  assert.equal(await ended(runTool('typescript/bin/tsc', ['-p', folder])), 0);
});

const app = `
  import { AuthScreen } from 'keld/auth';
  import { BlockPage, BlockPageWrapper } from 'keld/blocks';
  import { useShellContext, WebShellAppProvider } from 'keld/kit';

  const Title = () => <>{useShellContext().app.title.trim()}</>;

  export const App = () => (
    <WebShellAppProvider rootProps={{}}>
      <Title />
      <BlockPageWrapper>
        <BlockPage url="https://feeds.example.org" />
      </BlockPageWrapper>
      <AuthScreen appKey="CHURCH" />
      {/* @ts-expect-error a sign-in belongs to an app */}
      <AuthScreen />
    </WebShellAppProvider>
  );`;
