/*
 * Checks the text that a page shows before its main script has run, and the change from that text
 * to the real screen. `visit` opens a made-up website and holds back the main script until the
 * test calls `release`, so each test can look at the early words first. `watch` then records every
 * change of place or look across the switch. Other tests cover returning guests, scripts that
 * fail, and pages that must not show early words.
 */
import assert from 'node:assert/strict';
import path from 'node:path';
import { test } from 'node:test';

import type { BrowserContextOptions, Page } from 'playwright-core';

import { servePages } from '../servePages.ts';
import { newPage, playServices } from './browser.ts';
import { dist } from './bundle.ts';

/** Tests the words that new guests read before the scripts of `npm run build` have loaded. */

const server = await servePages(path.join(dist, 'web'));
const feed = 'https://feeds.example.org/home';
/**
 * No file has to exist at this address, because `visit` answers it. It is on the same origin as
 * the build, which `knownGuest` relies on for its stored page.
 */
const website = `${server}/welcome`;

const long = 'Come as you are, sit where you like, and stay for the soup. ';
const text = (content: string, look = {}) => ({
  type: 'text',
  props: { content, horizontalSpacing: 'large', ...look },
});
/**
 * The first test expects the early words to include the section's title but not the text after the
 * button.
 */
const blocks = [
  { type: 'mediaBanner', props: { averageColor: '#83aca9', vibrantColor: '#2f8f8b' } },
  text('Sunday', { h1: true }),
  text(long.repeat(20), { topSpacing: 'xs' }),
  {
    type: 'image',
    props: { topSpacing: 'medium', width: 1600, height: 400, imageRadius: 'medium' },
  },
  {
    type: 'section',
    props: {
      title: 'New <b>here</b>?',
      topSpacing: 'xxl',
      horizontalSpacing: null,
      blocks: [text('The blue door', { h2: true, center: true }), text(long, { align: 'end' })],
    },
  },
  { type: 'button', props: { title: 'Say hello' } },
  text('This has no certain place yet'),
];
/**
 * `watch` looks these up by the whole content of a text node, so each has to match its block
 * exactly, including the tags in the title, which are shown as plain text.
 */
const early = ['Sunday', long.repeat(20), 'New <b>here</b>?', 'The blue door', long];

interface Visit extends BrowserContextOptions {
  props?: object;
  height?: string;
}

/** Opens a website that shows the page. Its scripts load only after `release` has been called. */
async function visit({ props, height = '100vh', ...options }: Visit = {}) {
  const page = await newPage(options);
  const requests: Record<string, string>[] = [];
  page.on('request', async request => {
    if (request.url().startsWith(feed)) requests.push(await request.allHeaders());
  });
  await playServices(page, { home: { blocks } });
  // `release()` lets the scripts load and `release(false)` makes them fail. The promise settles
  // once, so later requests, such as those after a reload, get the same answer without waiting.
  let release!: (isOnline?: boolean) => void;
  const released = new Promise<boolean>(
    resolve => (release = (isOnline = true) => resolve(isOnline)),
  );
  await page.route(/\/index-[^/]*\.js/, async route =>
    (await released) ? route.continue() : route.abort(),
  );
  const start = { appKey: 'CHURCH', url: feed, ...props };
  await page.route(website, route =>
    route.fulfill({
      contentType: 'text/html',
      body: `<!doctype html>
        <body style="margin: 0; font-family: sans-serif">
          <div id="screen" style="height: ${height}"></div>
          <p>Sundays at ten</p>
          <script src="${server}/keld.js"></script>
          <script>keld.start('BlockPage', screen = document.getElementById('screen'), ${JSON.stringify(start)})</script>
        </body>`,
    }),
  );
  await page.goto(website, { waitUntil: 'commit' });
  return { page, requests, release };
}

const words = (page: Page) => page.locator('[data-keld-words]');

/** Runs in the page. Notes in each frame where each text is, and how it looks. */
function watch(texts: string[]) {
  const seen: Record<string, string[]> = Object.fromEntries(texts.map(text => [text, []]));
  const look = () => {
    // Reads the early words while they exist and the real screen afterwards, so one record covers
    // both.
    const shown = document.querySelector('[data-keld-words]') ?? document.getElementById('screen')!;
    const found: Record<string, string> = {};
    const nodes = document.createTreeWalker(shown, NodeFilter.SHOW_TEXT);
    while (nodes.nextNode()) {
      const node = nodes.currentNode as Text;
      const range = document.createRange();
      range.selectNodeContents(node);
      // A text that wraps has one rectangle for each line, so a different line break shows up as
      // well as a shift.
      const lines = Array.from(range.getClientRects(), ({ x, y, width }) =>
        [x, y, width].map(Math.round),
      );
      // Opacity isn't inherited, so the values of all ancestors are multiplied: a text with 1
      // inside a parent with 0.5 is recorded as 0.5. This reveals a fade.
      let opacity = 1;
      for (let element = node.parentElement; element; element = element.parentElement)
        opacity *= Number(getComputedStyle(element).opacity);
      found[node.data] =
        `${lines.join(' ')} ${getComputedStyle(node.parentElement!).color} ${opacity}`;
    }
    for (const text of texts) {
      const place = found[text] ?? 'missing';
      // Adds an entry only when something has changed. A text that stays put has exactly one, and
      // a single frame without it adds `missing`.
      if (seen[text].at(-1) !== place) seen[text].push(place);
    }
    requestAnimationFrame(look);
  };
  look();
  Object.assign(window, { seen });
}

for (const [width, theme, height] of [
  [390, 'light', '100vh'],
  [390, 'dark', 'auto'],
  [1280, 'dark', '100vh'],
  [900, undefined, 'auto'],
] as const) {
  test(`the first words stay where they are: ${width} wide, ${theme}, ${height} high`, async () => {
    const { page, requests, release } = await visit({
      viewport: { width, height: 900 },
      height,
      props: theme && { theme },
    });
    await words(page).getByText('New <b>here</b>?').waitFor();
    assert.equal(await words(page).getByText('no certain place').count(), 0);
    assert.equal(await page.getByRole('heading').count(), 0, 'screen readers skip the words');

    // The record has to begin before `release()`, so that its first entry is the place of the
    // early words.
    await page.evaluate(watch, early);
    const devTools = await page.context().newCDPSession(page);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 }); // about a phone
    release();
    await page.getByRole('button', { name: 'Say hello' }).waitFor();
    await words(page).waitFor({ state: 'detached' });
    // Leaves time for late shifts, which would add an entry after the words are gone.
    await page.waitForTimeout(500);
    const seen = await page.evaluate(() => (window as unknown as { seen: object }).seen);
    for (const [text, places] of Object.entries(seen))
      assert.equal(places.length, 1, `${text}: ${places}`);
    // The screen has to use the response of the early request rather than ask again.
    assert.equal(requests.length, 1);
  });
}

test('who comes back downloads the page once more, with the same request', async () => {
  const { page, requests, release } = await visit();
  await words(page).waitFor();
  release();
  await page.getByRole('button', { name: 'Say hello' }).waitFor();
  await page.reload();
  await page.getByRole('button', { name: 'Say hello' }).waitFor();
  // A request is noted only after its headers have been read, which can be later than the moment
  // the button appears. Waiting for an idle network then reveals a third request, if there is one.
  while (requests.length < 2) await page.waitForTimeout(50);
  await page.waitForLoadState('networkidle');
  assert.equal(requests.length, 2);
  assert.deepEqual(requests[0], requests[1]);
});

test('a message takes the place of the words if the scripts cannot be loaded', async () => {
  const { page, release } = await visit();
  await words(page).waitFor();
  release(false);
  await page.getByRole('button', { name: 'Retry' }).waitFor();
  assert.equal(await words(page).count(), 0);
});

const storedPage = JSON.stringify({ headers: {}, body: { blocks }, status: 200 });
const knownGuest = {
  cookies: [],
  origins: [{ origin: server, localStorage: [{ name: `downloader:${feed}`, value: storedPage }] }],
};

// The cases are a guest with a stored copy of the page, a page with a token, and an address with
// places for a position.
test('only new guests see early words, and no page that needs a token or a position', async () => {
  for (const options of [
    { storageState: knownGuest },
    { props: { tovToken: 'secret' } },
    { props: { url: `${feed}?at={lat},{lng}` } },
  ]) {
    const { page } = await visit(options);
    await page.waitForFunction('window.loadKeldRoots');
    // `release` isn't called here, so the main script can't remove any words. Half a second gives
    // them time to appear if they were going to.
    await page.waitForTimeout(500);
    assert.equal(await words(page).count(), 0);
  }
});
