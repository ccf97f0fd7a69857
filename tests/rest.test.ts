import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import { journey } from './journey.ts';

/** A page with a vertical list, as most pages have one. */
function pageOf(week: number) {
  const data = Array.from({ length: 4 }, (_, index) => ({ title: `Day ${index + 1} of ${week}` }));
  const text = String(week).repeat(10_000); // makes a leak visible
  const list = { type: 'list', props: { data, text } };
  return { appKey: 'CHURCH', data: { blocks: [list] } };
}

/** Opens this many pages, each in the place of the last one. */
async function openPages(page: Page, count: number) {
  const pages = Array.from({ length: count }, (_, week) => pageOf(week));
  await page.evaluate(async pages => {
    const rootTag = document.getElementById('root')!;
    for (const [week, initialProps] of pages.entries()) {
      window.shell.registry.runApplication('BlockPage', { rootTag, initialProps });
      while (!rootTag.innerText.includes(`Day 1 of ${week}`)) {
        await new Promise(requestAnimationFrame);
      }
    }
  }, pages);
  await page.waitForTimeout(2000); // the last one is still loading pictures
}

/** How many timers the page sets within a second. */
const countTimers = (page: Page) =>
  page.evaluate(async () => {
    const { setTimeout } = window;
    let count = 0;
    Object.assign(window, {
      setTimeout: (...timer: Parameters<typeof setTimeout>) => (count++, setTimeout(...timer)),
    });
    await new Promise(resolve => setTimeout(resolve, 1000));
    window.setTimeout = setTimeout;
    return count;
  });

async function measureHeap(page: Page) {
  const devTools = await page.context().newCDPSession(page);
  await devTools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devTools.send('Runtime.getHeapUsage');
  return usedSize / 1e6;
}

const path = `/?device=web&root=BlockPage&props=${JSON.stringify(pageOf(0))}`;

journey('200 closed pages leave no timers and no memory behind', { path }, async ({ page }) => {
  await page.getByText('Day 1 of 0').waitFor();
  await openPages(page, 10);
  const before = await measureHeap(page);
  await openPages(page, 200);
  const after = await measureHeap(page);
  assert.ok(after < before + 3, `${before} MB became ${after} MB`);
  let timers = await countTimers(page);
  // on a busy machine, the last page still loads its pictures
  for (let check = 0; check < 10 && timers >= 5; check++) timers = await countTimers(page);
  assert.ok(timers < 5, `${timers} timers are set within a second`);
});
