import type { BrowserContext, Page } from 'playwright-core';

import { makeToken } from '../../standins/services/token.ts';
import { median, open, type Sides } from './sides.ts';

const rounds = 3;
const firstPsalm = 113; // so that the 176 verses of Psalm 119 are among the ten pages
const psalms = 150;

/**
 * Turns ten pages with a finger, and counts the frames that take over 20 ms while a page moves. Nobody sees
 * the late ones after that, in which the reader prepares the next chapter.
 */
async function countLateFrames(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 }); // about as slow as a phone
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
    devTools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: places.map(x => ({ x, y: 400 })),
    });

  await page.evaluate(() => {
    Object.assign(window, { lateFrames: 0 });
    let last = performance.now();
    let scrolledAt = 0;
    document.addEventListener('scroll', () => (scrolledAt = performance.now()), { capture: true });
    requestAnimationFrame(function count(now) {
      if (now - last > 20 && now - scrolledAt < 60) (window as any).lateFrames++;
      last = now;
      requestAnimationFrame(count);
    });
  });
  for (let turned = 0; turned < 10; turned++) {
    await touch('touchStart', 350);
    for (let x = 320; x >= 50; x -= 30) {
      await touch('touchMove', x);
      await page.waitForTimeout(16);
    }
    await touch('touchEnd');
    await page.waitForTimeout(1000);
  }
  return page.evaluate(() => (window as any).lateFrames as number);
}

/** The text of each psalm. The page without Keld shows the same texts. */
export async function readPsalms({ origin }: Sides['services']) {
  const osis = Array.from({ length: psalms }, (_, index) => `Ps.${index + 1}`);
  const response = await fetch(`${origin}/bible/v1/passages?filter[osis]=${osis}`, {
    headers: { authorization: `Bearer ${makeToken({ apps: {}, orgs: {} }, 60)}` },
  });
  const { _embedded } = (await response.json()) as any;
  return _embedded.passages.map((passage: any) =>
    passage.content_html.replaceAll('<br>', '\n').replace(/<[^>]+>/g, ''),
  );
}

/** The Bible opens at this psalm. */
export const openAtPsalm = (context: BrowserContext, psalm: number) =>
  context.addInitScript(chapter => {
    localStorage.setItem('bibleLocation', JSON.stringify({ bookName: 'Ps', chapter }));
    localStorage.setItem('@bibleSwipeGuidePresented', 'true');
  }, psalm);

/** Counts the late frames while a user turns ten pages of the Psalms on a phone. */
export async function measureTurning({ context, keld, bare, services }: Sides) {
  await openAtPsalm(context, firstPsalm);
  const chapters = await readPsalms(services);

  const counts = { keld: [] as number[], bare: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    for (const [side, published, start] of [
      ['keld', keld, { root: 'Bible', props: { appKey: 'CHURCH' } }],
      ['bare', bare, { root: 'Chapters', props: { chapters, first: firstPsalm } }],
    ] as const) {
      const opened = await open(context, published, start);
      await opened.getByText(/the rising of the sun/).waitFor();
      await opened.waitForTimeout(1000);
      counts[side].push(await countLateFrames(opened));
      await opened.close();
    }
  }
  return { keld: median(counts.keld), bare: median(counts.bare) };
}
