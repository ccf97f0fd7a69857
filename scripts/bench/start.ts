import type { Page } from 'playwright-core';

import { median, open, type Sides } from './sides.ts';

const rounds = 9;

/** The visible content of a page before the user scrolls. */
interface Sight {
  texts: string[];
  pictures: number;
}

declare global {
  interface Window {
    look(): Sight;
    shown?: { after: number; scripts: string[] };
  }
}

/** Runs in every page before its own scripts. Defines `window.look`. */
function prepareLook() {
  const isInSight = (element: Element) => {
    const { top, bottom, left, right, width } = element.getBoundingClientRect();
    return width > 0 && bottom > 0 && right > 0 && top < innerHeight && left < innerWidth;
  };
  window.look = () => {
    const texts: string[] = [];
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      const { data, parentElement } = walker.currentNode as Text;
      // skips numbers, because a countdown changes
      if (/\p{L}/u.test(data) && !/\d/.test(data) && isInSight(parentElement!)) texts.push(data);
    }
    const isLoaded = (image: HTMLImageElement) => image.complete && image.naturalWidth > 0;
    const pictures = [...document.images].filter(image => isLoaded(image) && isInSight(image));
    return { texts, pictures: pictures.length };
  };
}

/** Runs in a page before its own scripts. Stores the time at which all this content is visible. */
function waitForSight(expected: Sight) {
  const look = () => {
    const start = performance.getEntriesByName('start')[0]?.startTime;
    const seen = start && document.body ? window.look() : undefined;
    const isThere =
      seen &&
      seen.pictures >= expected.pictures &&
      expected.texts.every(text => seen.texts.includes(text));
    if (!isThere) return requestAnimationFrame(look);
    const now = performance.now();
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scripts = loaded
      .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < now)
      .map(({ name }) => new URL(name).pathname);
    window.shown = { after: now - start!, scripts };
  };
  requestAnimationFrame(look);
}

/** Returns all texts and images with their positions, so that the bare page can show the same. */
const copyPage = (page: Page) =>
  page.evaluate(() => {
    const placeOf = (element: Element) => {
      const { left, top, width, height } = element.getBoundingClientRect();
      return { left, top, width, height };
    };
    const texts = [];
    const walker = document.createTreeWalker(
      document.getElementById('root')!,
      NodeFilter.SHOW_TEXT,
    );
    while (walker.nextNode()) {
      const { data, parentElement } = walker.currentNode as Text;
      const { color, fontSize, fontWeight, lineHeight } = getComputedStyle(parentElement!);
      const font = { fontSize: parseFloat(fontSize), lineHeight: parseFloat(lineHeight) };
      texts.push({ text: data, style: { ...placeOf(parentElement!), color, fontWeight, ...font } });
    }
    const pictures = [...document.images].map(image => ({
      uri: image.src,
      style: placeOf(image),
    }));
    const height = Math.max(...[...document.querySelectorAll('div')].map(div => div.scrollHeight));
    return { texts, pictures, height };
  });

/**
 * Measures the time from the start of a root until a returning visitor sees the home page. Also returns
 * the scripts that the browser has loaded by then.
 */
export async function measureStart({ context, keld, bare, services }: Sides) {
  const url = `http://localhost:${services.port}/feeds/api/v1/list/home`;
  const home = { root: 'BlockPage', props: { appKey: 'CHURCH', url } };

  await context.addInitScript(prepareLook);
  const first = await open(context, keld, home);
  await first.waitForLoadState('networkidle');
  await first.waitForTimeout(1000); // pictures fade in one after the other
  const sight = await first.evaluate(() => window.look());
  const copy = { root: 'Picture', props: await copyPage(first) };
  await first.close();
  await context.addInitScript(waitForSight, sight);

  const times = { keld: [] as number[], bare: [] as number[] };
  const scripts = { keld: [] as string[], bare: [] as string[] };
  for (let round = -2; round < rounds; round++) {
    for (const [side, page, start] of [
      ['keld', keld, home],
      ['bare', bare, copy],
    ] as const) {
      const opened = await open(context, page, start);
      const shown = await opened.waitForFunction(() => window.shown);
      const { after, scripts: loaded } = (await shown.jsonValue())!;
      if (round >= 0) times[side].push(after); // the first two rounds fill the browser's caches
      scripts[side] = loaded;
      await opened.close();
    }
  }
  return {
    keld: median(times.keld),
    bare: median(times.bare),
    scripts,
    pages: { home, copy, texts: sight.texts },
  };
}
