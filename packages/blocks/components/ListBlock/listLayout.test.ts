/*
 * Checks the arithmetic of list layouts without rendering anything. A table of looks and screen
 * widths pins down the columns and picture sizes. The other tests pass the result of
 * `getListLayout` on to `getTilePadding` or `countInitialRows`, which depend on a layout made for
 * the same look.
 */
import { calculateSpacing } from '~/kit/sizes/ScreenContext';

import { countInitialRows, getListLayout, getTilePadding, type ListLook } from './listLayout';

/**
 * The gap between items grows just above 375, so a screen of 375 gets 18 and one of 390 gets 24.
 */
const screenOf = (viewPortWidth: number) => ({
  viewPortWidth,
  edgeSpacing: calculateSpacing(viewPortWidth),
  interItemSpacing: viewPortWidth > 375 ? 24 : 18,
});

const grid: ListLook = { listStyle: 'grid' };
const sideways: ListLook = { ...grid, horizontal: true };

// For two squares at 375, edges of 18 leave 339, and one gap of 18 leaves 321 for two tiles of
// 160.5. Sideways, 375 / 2.75 gives 136.4, while 1024 / 2.75 is capped at 250. The pairs at 767
// and 768 lie on both sides of the width from which a screen counts as wide.
test.each<[string, ListLook, number, columns: number | undefined, width: number, height: number]>([
  ['squares on a phone', grid, 375, 2, 160.5, 160.5],
  ['squares on a tablet', grid, 768, 3, 208, 208],
  ['a given number of columns', { ...grid, numColumns: 1 }, 375, 1, 339, 339],
  ['tall tiles', { ...grid, itemStyle: 'tall' }, 375, 2, 160.5, 285.3],
  ['banners', { ...grid, itemStyle: 'stacked-banner' }, 768, 1, 672, 243.5],
  ['wide tiles, stacked', { ...grid, itemStyle: 'stacked-wide' }, 767, 1, 719, 403.9],
  ['wide tiles, side by side', { ...grid, itemStyle: 'stacked-wide' }, 768, 2, 324, 182],
  ['its own aspect ratio', { ...grid, itemStyle: 'wide', aspectRatio: 2 }, 375, 2, 160.5, 80.3],
  ['sideways', { ...sideways, itemStyle: 'wide', numColumns: 3 }, 375, undefined, 136.4, 76.6],
  ['sideways on a computer', { ...sideways, itemStyle: 'wide' }, 1024, undefined, 250, 140.4],
  ['pages', { ...sideways, pagingEnabled: true }, 375, undefined, 339, 339],
  ['rows', {}, 1024, 1, 55, 55],
  ['rows with wide pictures', { itemStyle: 'wide' }, 375, 1, 97.9, 55],
  ['rows from edge to edge', { horizontalSpacing: 'none' }, 768, 2, 55, 55],
  ['the same on a phone', { horizontalSpacing: 'none' }, 767, 1, 55, 55],
])('%s', (_, look, viewPortWidth, columns, width, height) => {
  const layout = getListLayout(look, screenOf(viewPortWidth));
  expect(layout.columns).toBe(columns);
  expect(layout.width).toBeCloseTo(width, 1);
  expect(layout.height).toBeCloseTo(height, 1);
});

test('tiles fill the row at every width, with equal gaps', () => {
  for (let width = 320; width < 1600; width += 61) {
    for (const numColumns of [1, 2, 3, 5]) {
      const layout = getListLayout({ ...grid, numColumns }, screenOf(width));
      // Takes the tiles of the second row, so the column has to come from the remainder of the
      // index.
      const paddings = [...Array(numColumns).keys()].map(column =>
        getTilePadding(grid, layout, numColumns + column, 100),
      );
      const used = paddings.reduce(
        (sum, { paddingLeft, paddingRight }) => sum + paddingLeft + layout.width + paddingRight,
        0,
      );
      expect(used).toBeCloseTo(layout.listWidth);
      // `slice(1)` shifts the index by one, so `paddings[column]` belongs to the left neighbour of
      // this tile.
      paddings.slice(1).forEach(({ paddingLeft }, column) => {
        expect(paddings[column].paddingRight + paddingLeft).toBe(layout.interItemSpacing);
      });
    }
  }
});

test('on phones, a list that reaches the edges of the screen has a gap at its end', () => {
  const ends = [375, 768].map(width => {
    const layout = getListLayout(sideways, screenOf(width));
    return getTilePadding({ ...sideways, edgeRendering: true }, layout, 4, 5).paddingRight;
  });
  // The last of five tiles keeps a gap of 18 on the phone. A width of 768 counts as wide, so
  // `edgeRendering` adds nothing there.
  expect(ends).toEqual([18, 0]);
});

test.each<[string, ListLook, count: number]>([
  ['two columns of tiles', grid, 4],
  ['rows', {}, 9],
  ['one row that scrolls sideways', sideways, 3],
])('the rows that are rendered first fill a phone: %s', (_, look, count) => {
  // A row counts as 55 + 48 = 103 high, and 844 / 103 = 8.2 is rounded up to 9. Sideways, 2.75
  // tiles fit, which makes 3.
  const layout = getListLayout(look, screenOf(390));
  expect(countInitialRows(look, layout, { viewPortWidth: 390, viewPortHeight: 844 })).toBe(count);
});
