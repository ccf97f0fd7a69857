/*
 * Checks that verse numbers in any order become both short references, and that the short OSIS
 * form expands to the full one, for a single verse, a run, and runs with gaps.
 */
import { completeReference, toPassage } from './passageReference';

const verse = (number: number) => ({
  id: `Gen-1-${number}`,
  location: { book: 'Gen', chapter: '1', verse: String(number) },
});

test.each([
  [[3], 'Gen.1.3', 'Genesis 1:3', 'Gen.1.3'],
  [[10, 9], 'Gen.1.9-10', 'Genesis 1:9-10', 'Gen.1.9-Gen.1.10'],
  [
    [8, 1, 2, 3, 5, 6],
    'Gen.1.1-3,5-6,8',
    'Genesis 1:1-3,5-6,8',
    'Gen.1.1-Gen.1.3,Gen.1.5-Gen.1.6,Gen.1.8',
  ],
])('names the verses %j', (verses, osis, displayReference, complete) => {
  expect(toPassage(verses.map(verse), 'Genesis')).toEqual({ osis, displayReference });
  expect(completeReference(osis)).toBe(complete);
});
