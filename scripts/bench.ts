/**
 * `npm run bench`: measures Keld in a browser, and compares it with pages that show the same but use
 * only React Native. Both are release builds and run in turn on the same machine. So the ratios can be
 * compared between machines, but the times can't.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { chromium } from 'playwright-core';

import { startServices } from '../standins/services/server.ts';
import { measureConversation } from './bench/conversation.ts';
import { measureDownload } from './bench/download.ts';
import { measureFirstFrame } from './bench/firstFrame.ts';
import { measureFirstWords } from './bench/firstWords.ts';
import { findGivingScripts } from './bench/givingForm.ts';
import { measureMediaTab } from './bench/mediaTab.ts';
import { publish } from './bench/publish.ts';
import { measureScrolling } from './bench/scrolling.ts';
import { nameServices, newVisitor, viewport } from './bench/sides.ts';
import { measureStart } from './bench/start.ts';
import { measureTurning } from './bench/turning.ts';
import { measureTyping } from './bench/typing.ts';
import { findChromium } from './chromium.ts';

console.log('Building the pages. The first time this takes a minute.');
const keld = await publish('keld.ts');
const bare = await publish('bare.tsx');
const webApp = await publish('webApp.ts');
const film = await publish('film.tsx');
const services = await startServices({ port: 0 });
const sides = { keld, bare, services };

const executablePath = await findChromium();
const browser = await chromium.launch({ executablePath });
// the browser profile of a returning visitor, in which the browser caches compiled scripts
const profile = mkdtempSync(path.join(tmpdir(), 'keld-bench-'));
const returning = await chromium.launchPersistentContext(profile, { executablePath, viewport });
await nameServices(returning, services);

const print = (what: string, ...values: string[]) =>
  console.log(what.padEnd(56) + values.map(value => value.padStart(10)).join(''));

/** Prints the values of Keld and of the bare page, and their ratio. */
const compare = (what: string, ours: number, theirs: number, unit = '') =>
  print(
    what,
    ...[ours, theirs].map(value => `${Math.round(value)}${unit}`),
    theirs ? (ours / theirs).toFixed(2) : '–',
  );

function printPackages(what: string, { packages }: ReturnType<typeof measureDownload>) {
  console.log(`\nThe ten largest packages of ${what}:`);
  for (const { name, size } of packages.slice(0, 10))
    print(`  ${name}`, `${Math.round(size / 1000)} KB`);
}

try {
  const start = await measureStart({ ...sides, context: returning });
  const firstWords = await measureFirstWords(browser, sides, start.pages);
  const mediaTab = await measureMediaTab({ ...sides, context: returning });
  // a new context, because the scripts that `measureStart` has added would slow down the scrolling
  const scrolling = await measureScrolling({
    ...sides,
    context: await newVisitor(browser, services),
  });
  const typing = await measureTyping({
    ...{ bare, services, webApp },
    context: await newVisitor(browser, services),
  });
  const firstFrame = await measureFirstFrame({
    ...sides,
    bare: film,
    context: await newVisitor(browser, services),
  });
  const turning = await measureTurning({
    ...sides,
    context: await newVisitor(browser, services, { hasTouch: true }),
  });
  const conversation = await measureConversation({
    ...sides,
    context: await newVisitor(browser, services),
  });
  const ours = measureDownload(keld, start.scripts.keld);
  const theirs = measureDownload(bare, start.scripts.bare);

  print('', 'Keld', 'bare', 'ratio');
  compare('Start to stored home page (at most 1.5)', start.keld, start.bare, ' ms');
  print('Start to the stored rows of the media tab', `${Math.round(mediaTab)} ms`);
  compare('First words for a new visitor on slow 4G', firstWords.keld, firstWords.bare, ' ms');
  compare('Frames over 20 ms, scrolling 500 tiles (at most 1)', scrolling.keld, scrolling.bare);
  compare('A letter in the busy live chat (at most 1.5)', typing.keld, typing.bare, ' ms');
  compare('Play to the first frame (at most 1.2)', firstFrame.keld, firstFrame.bare, ' ms');
  compare('Frames over 20 ms, turning ten pages of the Psalms', turning.keld, turning.bare);
  const { typing: writing, scrolling: reading } = conversation;
  compare('A letter below 500 messages (at most 1.5)', writing.keld, writing.bare, ' ms');
  compare('Frames over 20 ms, 500 messages (at most 1)', reading.keld, reading.bare);
  compare('Compressed scripts before the first page', ours.size / 1000, theirs.size / 1000, ' KB');

  const giving = measureDownload(webApp, await findGivingScripts(browser, webApp, services));
  print('Compressed scripts before the form for a gift', `${Math.round(giving.size / 1000)} KB`);

  printPackages('the first page', ours);
  printPackages('the form for a gift', giving);
} finally {
  await returning.close();
  await browser.close();
  await services.close();
  rmSync(profile, { recursive: true, force: true });
}
process.exit();
