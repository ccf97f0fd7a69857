import type { Browser } from 'playwright-core';

import type { RunningServices } from '../../standins/services/server.ts';
import type { PublishedPage } from './publish.ts';
import { median, newVisitor, open, type Sides, type Start } from './sides.ts';
import { openAtPsalm, readPsalms } from './turning.ts';

const rounds = 5;
const psalm = 23;

/** "Slow 4G", with the values of Chromium's developer tools. */
const slow4G = {
  offline: false,
  latency: 562.5,
  downloadThroughput: 180_000,
  uploadThroughput: 84_375,
};

declare global {
  interface Window {
    firstWordsAfter?: number;
  }
}

/** Runs in a page before its own scripts. Stores the time at which the first of these texts appears. */
function waitForFirst(texts: string[]) {
  const look = () => {
    const shown = document.body?.textContent ?? '';
    if (texts.some(text => shown.includes(text))) window.firstWordsAfter = performance.now();
    else requestAnimationFrame(look);
  };
  look();
}

/** How long a new guest with a slow phone and network waits for one of the texts. */
async function measure(
  browser: Browser,
  services: RunningServices,
  { page, start, texts }: { page: PublishedPage; start: Start; texts: string[] },
) {
  const context = await newVisitor(browser, services);
  await openAtPsalm(context, psalm);
  await context.addInitScript(waitForFirst, texts);
  const opened = await open(context, page, start, async page => {
    const devTools = await context.newCDPSession(page);
    await devTools.send('Network.emulateNetworkConditions', slow4G);
    await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 }); // about a phone
  });
  const after = await opened.waitForFunction(() => window.firstWordsAfter);
  const time = (await after.jsonValue())!;
  await context.close();
  return time;
}

/** Measures both pages in turn, each with its own start, until one of the texts appears. */
export async function measureFirstWords(
  browser: Browser,
  { keld, bare, services }: Omit<Sides, 'context'>,
  { home, copy, texts }: { home: Start; copy: Start; texts: string[] },
) {
  const times = { keld: [] as number[], bare: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    times.keld.push(await measure(browser, services, { page: keld, start: home, texts }));
    times.bare.push(await measure(browser, services, { page: bare, start: copy, texts }));
  }
  return { keld: median(times.keld), bare: median(times.bare) };
}

/**
 * A shared link is how most people first come to a church's web app. A loader covers the sermon until the rows
 * below it have loaded, so this measures until their title is there.
 */
export function measureSermon(browser: Browser, sides: Omit<Sides, 'context'>) {
  const title = 'More from Still Waters';
  const moduleCommand = { route: '/media/d/table23' };
  return measureFirstWords(browser, sides, {
    home: { root: 'NativeShell', props: { appKey: 'CHURCH', moduleCommand } },
    copy: { root: 'Chapters', props: { chapters: [title], first: 1 } },
    texts: [title],
  });
}

/** The Bible has no first words without its scripts. They must all load at the same time. */
export async function measureFirstPsalm(browser: Browser, sides: Omit<Sides, 'context'>) {
  const chapters = await readPsalms(sides.services);
  return measureFirstWords(browser, sides, {
    home: { root: 'Bible', props: { appKey: 'CHURCH' } },
    copy: { root: 'Chapters', props: { chapters: [chapters[psalm - 1]], first: 1 } },
    texts: ['green pastures'],
  });
}
