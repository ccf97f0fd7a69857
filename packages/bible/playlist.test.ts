/*
 * Checks how references turn into playlist items, by title and by the passage that each
 * recording's URL asks for.
 */
import { defaultBooks } from './books';
import { generatePlaylistAction } from './playlist';

const itemsOf = (source: 'bible' | 'readingplan', osis: string) =>
  generatePlaylistAction(source, 'default', 'ESV', defaultBooks, osis).playlist.map(item => [
    item.title,
    new URL(item.media[0].url).searchParams.get('filter[osis]'),
  ]);

// The Bible reader gets an item per chapter, a plan one per reading. A range of verses gives the
// reader none, since "Gen.1.5" is not a number to count up to. Tob is not in the default list: a
// chapter keeps its code as the title, but the whole book has no known chapters to list.
test.each([
  [
    'bible',
    'Phil',
    'Philippians 1|Phil.1 Philippians 2|Phil.2 Philippians 3|Phil.3 Philippians 4|Phil.4',
  ],
  ['bible', 'Gen.1-3', 'Genesis 1|Gen.1 Genesis 2|Gen.2 Genesis 3|Gen.3'],
  ['bible', 'Gen.1.1-Gen.1.5', ''],
  ['readingplan', 'Gen.1,2,Matt.1', 'Genesis 1|Gen.1 Genesis 2|Gen.2 Matthew 1|Matt.1'],
  ['readingplan', 'Gen.1-3', 'Genesis 1-3|Gen.1-3'],
  ['readingplan', 'Gen.1.1-Gen.1.5', 'Genesis 1:1-1:5|Gen.1.1-Gen.1.5'],
  ['readingplan', 'Tob.2', 'Tob 2|Tob.2'],
  ['readingplan', 'Tob', ''],
] as const)('for %s, %s gives the recordings %s', (source, osis, items) => {
  expect(
    itemsOf(source, osis)
      .map(item => item.join('|'))
      .join(' '),
  ).toBe(items);
});

// The id holds the reference as requested, "Jude", although the item itself plays Jude.1.
test('names the playlist, so that screens recognise it in the player', () => {
  const action = generatePlaylistAction('bible', 'default', 'NIV', defaultBooks, 'Jude', 0);
  expect(action.playlist[0].media[0].customid).toBe('bible.NIV.Jude');
});
