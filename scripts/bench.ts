/**
 * `npm run bench`: measures Keld in a browser, and compares it with pages that show the same but use
 * only React Native. Both are release builds and run in turn on the same machine. So the ratios can be
 * compared between machines, but the times can't. `npm run bench -- chat` measures only the chat.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { type BrowserContextOptions, chromium } from 'playwright-core';

import { startServices } from '../standins/services/server.ts';
import { measureConversation } from './bench/conversation.ts';
import { measureDownload } from './bench/download.ts';
import { measureFirstFrame } from './bench/firstFrame.ts';
import { measureFirstPsalm, measureFirstWords, measureSermon } from './bench/firstWords.ts';
import { findGivingScripts } from './bench/givingForm.ts';
import { measureMediaTab } from './bench/mediaTab.ts';
import { publish } from './bench/publish.ts';
import { measureScrolling } from './bench/scrolling.ts';
import { nameServices, newVisitor, viewport } from './bench/sides.ts';
import { measureStart } from './bench/start.ts';
import { printHeader, printPackages, printRow, printSummary } from './bench/table.ts';
import { measureTurning } from './bench/turning.ts';
import { measureTyping } from './bench/typing.ts';
import { findChromium } from './chromium.ts';

console.log('Building the pages. The first time this takes a minute.');
/**
 * The four builds run at the same time, and the results keep the order of the names, so each name
 * must stay in the place of its variable. If one build fails, `publish` throws and the script ends
 * before a browser or profile exists.
 */
const [keld, bare, webApp, film] = await Promise.all(
  ['keld.ts', 'bare.tsx', 'webApp.ts', 'film.tsx'].map(publish),
);
const services = await startServices({ port: 0 });

const executablePath = await findChromium();
const browser = await chromium.launch({ executablePath });
// the browser profile of a returning visitor, in which the browser caches compiled scripts
const profile = mkdtempSync(path.join(tmpdir(), 'keld-bench-'));
const returning = await chromium.launchPersistentContext(profile, { executablePath, viewport });
// Init scripts reach only pages that load later, so this has to come before the first page of this
// context opens.
await nameServices(returning, services);

const sides = { keld, bare, services };
const asReturning = { ...sides, context: returning };
/** A new context, because the scripts that `measureStart` adds would slow down other measurements. */
const asNew = async (options?: BrowserContextOptions) => ({
  ...sides,
  context: await newVisitor(browser, services, options),
});

/** By the names that the command accepts. */
const measurements: Record<string, () => Promise<void>> = {
  // The start has to be measured first, because later steps use its result: `start.pages` holds
  // the home page, its copy and the texts to wait for, and `start.scripts` lists the files whose
  // sizes are added up.
  async start() {
    const start = await measureStart(asReturning);
    printRow('Start to the stored home page', start, { unit: 'ms', ratio: 1.5 });
    const tab = await measureMediaTab(asReturning);
    printRow('Start to the stored rows of the media tab', { keld: tab }, { unit: 'ms' });

    const words = await measureFirstWords(browser, sides, start.pages);
    printRow('First words for a new guest, slow 4G', words, { unit: 'ms', ratio: 1.25 });

    const sermon = await measureSermon(browser, sides);
    printRow('A shared sermon for a new guest, slow 4G', sermon, { unit: 'ms', ratio: 4 });

    const ours = measureDownload(keld, start.scripts.keld);
    const theirs = measureDownload(bare, start.scripts.bare);
    const sizes = { keld: ours.size / 1000, bare: theirs.size / 1000 };
    // `most` limits Keld's value alone, and the bare size is only shown beside it. The comparison
    // uses the unrounded number: 431,200 bytes become 431.2, which prints as 431 KB but is over
    // the limit.
    printRow('Compressed scripts before the first page', sizes, { unit: 'KB', most: 431 });
    printPackages('the first page', ours);
  },
  async giving() {
    // The scripts come back as paths, which `measureDownload` looks up in the folder of the same
    // page, so both calls need `webApp`. Without `ratio` or `most` the row gets no verdict.
    const form = measureDownload(webApp, await findGivingScripts(browser, webApp, services));
    const size = { keld: form.size / 1000 };
    printRow('Compressed scripts before the form for a gift', size, { unit: 'KB' });
    printPackages('the form for a gift', form);
  },
  async bible() {
    const psalm = await measureFirstPsalm(browser, sides);
    printRow('A psalm for a new guest, slow 4G', psalm, { unit: 'ms', ratio: 4 });
    const turning = await measureTurning(await asNew({ hasTouch: true }));
    // The limit is `ratio` times the bare count plus `more`: with 2 late frames on the bare page,
    // Keld may have 7. Without `more`, a bare count of 0 would allow none.
    printRow('Late frames, turning ten pages of the Psalms', turning, { ratio: 1, more: 5 });
  },
  async chat() {
    const { typing, scrolling } = await measureConversation(await asNew());
    printRow('A letter below 500 messages', typing, { unit: 'ms', ratio: 1.5 });
    printRow('Late frames, 500 messages under the mouse', scrolling, { ratio: 1 });
  },
  async live() {
    const typing = await measureTyping({ ...(await asNew()), webApp });
    printRow('A letter in the busy live chat', typing, { unit: 'ms', ratio: 1.5 });
  },
  async tiles() {
    const scrolling = await measureScrolling(await asNew());
    printRow('Late frames, scrolling 500 tiles', scrolling, { ratio: 1 });
  },
  async player() {
    // The later `bare` replaces the one from `asNew`, so the bare column of this row is about
    // `film.tsx`.
    const firstFrame = await measureFirstFrame({ ...(await asNew()), bare: film });
    printRow('Play to the first frame', firstFrame, { unit: 'ms', ratio: 1.2 });
  },
};

/**
 * The first two arguments are Node and the script, so `npm run bench -- chat` leaves `['chat']`.
 * An empty list runs everything.
 */
const wanted = process.argv.slice(2);
try {
  printHeader();
  // One measurement at a time, so that they don't compete for the processor. They run in the order
  // of the object, whatever the order of the arguments.
  for (const [name, measure] of Object.entries(measurements))
    if (!wanted.length || wanted.includes(name)) await measure();
  printSummary();
} finally {
  // Runs after a failed measurement too. The browser has to let go of the profile before its
  // folder is removed.
  await returning.close();
  await browser.close();
  await services.close();
  rmSync(profile, { recursive: true, force: true });
}
// `publish` returns nothing with which to stop its page servers, so the process is ended here
// instead of waiting for open connections.
process.exit();
