/*
 * Compares how smoothly Keld and the bare page scroll through the same 500 tiles. Each round opens
 * both pages in turn, waits for the first tiles, slows the processor and moves the list by script,
 * one step a frame. The median of the late frames is returned for each side.
 */
import type { Page } from 'playwright-core';

import { median, open, type Sides } from './sides.ts';

const rounds = 3;

/** Scrolls about ten screens down and counts the frames that take over 20 ms. */
const countLateFrames = (page: Page) =>
  page.evaluate(async () => {
    // Takes the first scrollable `div` with over twice its own height in content, so 844 pixels
    // need more than 1688. If there is none, the first step throws.
    const list = [...document.querySelectorAll('div')].find(
      div =>
        /auto|scroll/.test(getComputedStyle(div).overflowY) &&
        div.scrollHeight > 2 * div.clientHeight,
    )!;
    const nextFrame = () => new Promise<number>(requestAnimationFrame);
    let late = 0;
    let last = await nextFrame();
    // 240 steps of 40 pixels make 9600, about eleven screens of 844.
    for (let step = 0; step < 240; step++) {
      list.scrollTop += 40;
      const now = await nextFrame();
      if (now - last > 20) late++;
      last = now;
    }
    return late;
  });

/** Counts the frames that take over 20 ms while a user scrolls through 500 tiles on a phone. */
export async function measureScrolling({ context, keld, bare, services }: Sides) {
  // The tiles share 40 picture addresses, so tile 41 has the same one as tile 1.
  const tiles = Array.from({ length: 500 }, (_, index) => ({
    title: `Sermon ${index + 1}`,
    subtitle: 'Hannah Okafor',
    image: `http://localhost:${services.port}/images/image.jpg?id=still-waters.${index % 40}&w=320&h=180`,
  }));
  const list = { type: 'list', props: { listStyle: 'grid', itemStyle: 'wide', data: tiles } };
  const page = { root: 'BlockPage', props: { appKey: 'CHURCH', data: { blocks: [list] } } };

  const counts = { keld: [] as number[], bare: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    for (const [side, published, start] of [
      ['keld', keld, page],
      ['bare', bare, { root: 'Tiles', props: { tiles } }],
    ] as const) {
      const opened = await open(context, published, start);
      await opened.getByText('Sermon 2', { exact: true }).waitFor();
      await opened.waitForTimeout(500);
      // Slowed only after the page has loaded and rested, so that loading isn't part of the count.
      const devTools = await context.newCDPSession(opened);
      await devTools.send('Emulation.setCPUThrottlingRate', { rate: 4 }); // about a phone
      counts[side].push(await countLateFrames(opened));
      await opened.close();
    }
  }
  return { keld: median(counts.keld), bare: median(counts.bare) };
}
