import type { Browser } from 'playwright-core';

import type { PublishedPage } from './publish.ts';
import { median, newVisitor, open, type Sides, type Start } from './sides.ts';

const rounds = 5;

/** "Slow 4G", as the developer tools of Chromium play it. */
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

/** Runs in a page before its own scripts: notes when these words are there. */
function awaitWords(words: string) {
  const look = () => {
    if (document.body?.textContent?.includes(words)) window.firstWordsAfter = performance.now();
    else requestAnimationFrame(look);
  };
  look();
}

/** How long somebody on a slow line waits for the first words of a page they have never opened. */
export async function measureFirstWords(
  browser: Browser,
  { keld, bare, services }: Omit<Sides, 'context'>,
  { home, copy, words }: { home: Start; copy: Start; words: string },
) {
  async function measure(page: PublishedPage, start: Start) {
    const context = await newVisitor(browser, services);
    await context.addInitScript(awaitWords, words);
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

  const times = { keld: [] as number[], bare: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    times.keld.push(await measure(keld, home));
    times.bare.push(await measure(bare, copy));
  }
  return { keld: median(times.keld), bare: median(times.bare) };
}
