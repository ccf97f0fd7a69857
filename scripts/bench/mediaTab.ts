import { median, open, type Sides } from './sides.ts';

const rounds = 7;

/** Titles of stored rows and of their first items. */
const texts = ['Recently added', 'A Table Prepared', 'For hard days', 'I Lift My Eyes'];

declare global {
  interface Window {
    rowsAfter?: number;
  }
}

/** Runs in a page before its own scripts. Stores the time at which all these texts are there. */
function waitForAll(texts: string[]) {
  const look = () => {
    const start = performance.getEntriesByName('start')[0]?.startTime;
    const shown = document.body?.textContent ?? '';
    if (start && texts.every(text => shown.includes(text)))
      window.rowsAfter = performance.now() - start;
    else requestAnimationFrame(look);
  };
  look();
}

/** Measures the time from the start of the media tab until a returning visitor sees its rows. */
export async function measureMediaTab({ context, keld }: Pick<Sides, 'context' | 'keld'>) {
  const tab = { root: 'DynamicMedia', props: { appKey: 'CHURCH', listId: 'media-tab' } };
  await context.addInitScript(waitForAll, texts);
  const times: number[] = [];
  for (let round = -2; round < rounds; round++) {
    const page = await open(context, keld, tab);
    const after = await page.waitForFunction(() => window.rowsAfter);
    const time = (await after.jsonValue())!;
    if (round >= 0)
      times.push(time); // the first two rounds fill the browser's caches
    else await page.waitForLoadState('networkidle');
    await page.close();
  }
  return median(times);
}
