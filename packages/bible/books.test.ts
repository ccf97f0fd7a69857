/*
 * Checks the built-in table by its totals, and the lookup that falls back to it.
 */
import { defaultBooks, findBook } from './books';

test('lists all books and chapters of the Bible', () => {
  const chapters = defaultBooks.reduce((sum, book) => sum + book.chapters, 0);
  const oldTestament = defaultBooks.filter(({ testament }) => testament === 'OT');
  expect([defaultBooks.length, oldTestament.length, chapters]).toEqual([66, 39, 1189]);
});

test('finds a book that the translation lacks in the default list', () => {
  // This list holds a single renamed book, so the first lookup must prefer it and the second must
  // fall through to the defaults.
  const translation = [{ ...defaultBooks[0], display: 'Génesis' }];
  expect(findBook(translation, 'Gen')?.display).toBe('Génesis');
  expect(findBook(translation, '1Sam')).toEqual({
    osis: '1Sam',
    display: '1 Samuel',
    abbreviation: '1 Sa',
    chapters: 31,
    testament: 'OT',
  });
});
