/*
 * Checks how lists lay out, scroll, snap and load, by measuring what the browser has drawn. pageOf
 * puts one list of 200 numbered tiles on a page, so a title tells the position of its tile. The
 * last journey uses a paged list fed by the services, and makes them fail or change between the
 * steps.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';
import { control, pullDown, restingPlace, waitForText } from './steps.ts';

const weeks = Array.from({ length: 200 }, (_, index) => ({ title: `Week ${index + 1}` }));

/** The path of a page that contains only this list. */
function pageOf(list: object) {
  // The options come last in the spread and override the defaults: pageOf({ horizontal: true })
  // still is a grid of all the weeks.
  const block = { type: 'list', props: { listStyle: 'grid', data: weeks, ...list } };
  const props = { appKey: 'CHURCH', data: { blocks: [block] } };
  return `/?device=ios&root=BlockPage&props=${JSON.stringify(props)}`;
}
const path = pageOf({});

journey('a long list shows its tiles wherever people scroll', { path }, async ({ page }) => {
  await page.getByText('Week 1', { exact: true }).hover();
  // 25 steps of 400 make 10,000 points. The pauses give the list time to draw tiles on the way,
  // and the hover before them puts the mouse over the list, where the wheel acts.
  for (let scrolled = 0; scrolled < 10_000; scrolled += 400) {
    await page.mouse.wheel(0, 400);
    await page.waitForTimeout(50);
  }
  // each row has two tiles and is 212 points high, so 10,000 points are about 94 tiles
  await page.waitForFunction(() => {
    // Only elements without children count, because a wrapper has the same text as its title and
    // would be counted again.
    const visible = [...document.querySelectorAll('div')]
      .filter(element => !element.childElementCount && /^Week \d+$/.test(element.textContent))
      .filter(title => {
        const { top } = title.getBoundingClientRect();
        return top > 0 && top < innerHeight;
      });
    // 10,000 / 212 is about 47 rows, or 94 tiles, so a title such as "Week 94" has to be in view.
    return visible.length >= 6 && visible.some(title => /(9|10)\d$/.test(title.textContent));
  });
});

const pages = pageOf({ horizontal: true, pagingEnabled: true, edgeRendering: true });

journey('a list with one tile per page snaps to each tile', { path: pages }, async ({ page }) => {
  for (const title of ['Week 1', 'Week 2', 'Week 3']) {
    const tile = page.getByText(title, { exact: true });
    await tile.hover();
    // A tile that is still moving fails the strict comparison, so the wait ends when its left edge
    // is at 18. The wheel then moves 250 points, and the snapping has to do the rest.
    await page.waitForFunction(
      title => title?.getBoundingClientRect().left === 18,
      await tile.elementHandle(),
    );
    await page.mouse.wheel(250, 0);
  }
});

const firstTitles = ['Week 1', 'Week 2', 'Week 3'];

// The left edges in a row are evenly spaced: 48 + 232 = 280, and 280 + 232 = 512.
for (const [width, lefts] of [
  [375, [18, 196.5]],
  [768, [48, 280, 512]],
  [1280, [240, 514.67, 789.33]],
] as const) {
  const viewport = { width, height: 800 };
  journey(
    `a screen of ${width} points shows ${lefts.length} tiles in a row`,
    { path, viewport },
    async setup => {
      const boxOf = async (title: string) =>
        (await setup.page.getByText(title, { exact: true }).boundingBox())!;
      const boxes = await Promise.all(firstTitles.map(boxOf));
      // At a width of 375 the third tile has another y and drops out, which leaves two edges to
      // compare.
      const firstRow = boxes.filter(({ y }) => y === boxes[0].y);
      // Both sides are rounded, so 514.67 and a measured 514.66 both become 515.
      assert.deepEqual(
        firstRow.map(({ x }) => Math.round(x)),
        lefts.map(Math.round),
      );
    },
  );
}

journey(
  'a paged list loads more on scrolling, shows a write, and reloads when it is pulled down',
  {
    path: '/?device=web&root=Specimens&props={"page":"pagedList"}',
    expectedErrors: /status of 503/,
  },
  async ({ page, services }) => {
    const scroll = async (distance: number) => {
      await page.getByText('A Table Prepared').hover();
      await page.mouse.wheel(0, distance);
    };
    // The fault is set after the first page has loaded and has no limit, so loading more keeps
    // failing until the DELETE.
    const fault = { path: '/media-personalization/*', status: 503 };
    await waitForText(page, 'A Table Prepared');
    await control(services, 'POST', 'faults', fault);
    await scroll(500);
    await waitForText(page, 'Try again');
    await control(services, 'DELETE', 'faults');
    await page.getByText('Try again').click();
    await waitForText(page, 'Through the Valley');

    await page.getByRole('button', { name: 'Play another one' }).click();
    await waitForText(page, 'The Lord Is My Shepherd');
    await waitForText(page, 'Through the Valley');

    await control(services, 'PATCH', 'data', {
      'media-items': [{ id: 'my-shepherd', title: 'The Lord Is Our Shepherd' }],
    });
    await scroll(-500);
    // The old title is still found after the change in the services, so the new one below has to
    // come from the pull.
    const top = await restingPlace(page.getByText('The Lord Is My Shepherd'));
    await pullDown(page, top.y + 5);
    await waitForText(page, 'The Lord Is Our Shepherd');
  },
);
