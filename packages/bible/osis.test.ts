/*
 * Checks both questions about a reference, whether it is whole chapters and which chapters contain
 * it, on one table.
 */
import { getFullChapterOsis, isFullChapter } from './osis';

// After a hyphen, a bare number counts as a chapter even if the start names a verse: "Gen.1.1-5"
// reaches to Gen.5.
test.each([
  // reference, whether it consists of whole chapters, the whole chapters that contain it
  ['', false, ''],
  ['Gen', false, 'Gen'],
  ['Gen.1', true, 'Gen.1'],
  ['Gen.1.1', false, 'Gen.1'],
  ['Gen.1.1-Gen.1.5', false, 'Gen.1'],
  ['Gen.1.1-Gen.2.3', false, 'Gen.1-Gen.2'],
  ['Gen.1-Gen.3', true, 'Gen.1-Gen.3'],
  ['Gen.1-3', true, 'Gen.1-Gen.3'],
  ['Gen.1.1-5', false, 'Gen.1-Gen.5'],
  ['Gen-Exod', true, 'Gen-Exod'],
  [' Gen.1 , Ps.23 ', true, 'Gen.1,Ps.23'],
  ['Gen.1,Ps.23.1', false, 'Gen.1,Ps.23'],
  ['John.3.16,John.3.18,Rom.8.28', false, 'John.3,Rom.8'],
])('%j', (osis, isWhole, chapters) => {
  expect(isFullChapter(osis)).toBe(isWhole);
  expect(getFullChapterOsis(osis)).toBe(chapters);
});
