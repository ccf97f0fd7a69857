/*
 * Checks the choice of page numbers on its own, then the buttons and arrows of the rendered bar.
 */
import { press, screen, show } from '#test';

import { getPageNumbers, KitPagination } from './KitPagination';

// Each row holds the page, the number of pages and the expected entries. The rows cover an empty
// list, the longest list without gaps, and the pages on both sides of a change of layout, such as
// 4 and 5 of 8.
test.each([
  [1, 0, ''],
  [2, 7, '1 2 3 4 5 6 7'],
  [4, 10, '1 2 3 4 5 ... 10'],
  [5, 10, '1 ... 4 5 6 ... 10'],
  [7, 10, '1 ... 6 7 8 9 10'],
  [4, 8, '1 2 3 4 5 ... 8'],
  [5, 8, '1 ... 4 5 6 7 8'],
])('page %i of %i offers %j', (page, pageCount, pages) =>
  expect(getPageNumbers(page, pageCount).join(' ')).toBe(pages),
);

test('goes to the neighbours of a page and to other pages, but not beyond the last', async () => {
  const open = jest.fn();
  await show(<KitPagination page={2} total={31} handlePageSelection={open} />);
  for (const name of ['Previous page', 'Page 1', 'Page 2', 'Next page'])
    await press(screen.getByRole('button', { name }));
  // 31 items at 15 a page make 3 pages. The arrow and Page 1 both report 1, and the current Page 2
  // reports nothing.
  expect(open.mock.calls).toEqual([[1], [1], [3]]);

  await show(<KitPagination page={3} total={31} handlePageSelection={open} />);
  // The last match belongs to the newer rendering, even if the earlier one is still on the screen.
  await press(screen.getAllByRole('button', { name: 'Next page' }).at(-1)!);
  expect(open).toHaveBeenCalledTimes(3);
});

test('the arrows call their own functions, if there are any', async () => {
  const calls = {
    handlePageSelection: jest.fn(),
    handlePreviousPage: jest.fn(),
    handleNextPage: jest.fn(),
  };
  await show(<KitPagination page={2} total={45} {...calls} />);
  await press(screen.getByRole('button', { name: 'Previous page' }));
  await press(screen.getByRole('button', { name: 'Next page' }));
  // The arrows pass no arguments, not even the press event, and `handlePageSelection` is left
  // alone.
  expect(Object.values(calls).map(({ mock }) => mock.calls)).toEqual([[], [[]], [[]]]);
});
