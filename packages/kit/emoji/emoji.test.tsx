/*
 * Tests the emoji picker from its data up to the screen: grouping, layout of rows, the stored list
 * of recent picks, and the component itself. Storage is cleared before each test because the picks
 * outlive a component. The emoji data, in contrast, stays loaded between tests, as `loadEmojis`
 * keeps its promise.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { giveSize, press, screen, show, type, waitFor } from '#test';

import { type Emoji, findEmojis, loadEmojis, toGroups } from './emojis';
import { KitEmojiPicker } from './KitEmojiPicker';
import { addRecentEmoji, readRecentEmojis, STORAGE_KEY } from './recentEmojis';
import { toRows } from './rows';

/**
 * The name doubles as the code points, which is enough because the list of recent emoji compares
 * only `unified`.
 */
const emoji = (unified: string): Emoji => ({ emoji: unified, unified, shortName: unified });
const recent = async () => (await readRecentEmojis()).map(({ unified }) => unified).join(' ');

beforeEach(() => AsyncStorage.clear());
afterEach(() => jest.restoreAllMocks());

test('makes smileys and people one group at the end, and identifies emoji by their code points', () => {
  const group = (name: string, ...emojis: [string, string][]) => ({
    name,
    emojis: emojis.map(([emoji, name]) => ({ emoji, name })),
  });
  const groups = toGroups(
    [
      group('Smileys & Emotion', ['😀', 'grinning face']),
      group('People & Body', ['👩‍🍳', 'woman cook']),
      group('Flags', ['🇫🇮', 'flag Finland']),
    ],
    {},
  );
  // Flags come first because the merged group is appended to the others. `toEqual` ignores
  // undefined properties, so the absent `keywords` need no mention.
  expect(Object.entries(groups)).toEqual([
    ['Flags', [{ emoji: '🇫🇮', unified: '1F1EB-1F1EE', shortName: 'flag finland' }]],
    [
      'Smileys & People',
      [
        { emoji: '😀', unified: '1F600', shortName: 'grinning face' },
        { emoji: '👩‍🍳', unified: '1F469-200D-1F373', shortName: 'woman cook' },
      ],
    ],
  ]);
});

test('lays out each section as a title and rows with as many emoji as there are columns', () => {
  const { rows, firstRows } = toRows(
    [
      { name: 'Recently used', emojis: Array.from('abcdefghij', emoji) },
      { name: 'Flags', emojis: [] },
    ],
    7,
    50,
  );
  // Ten emoji in seven columns make rows of 7 and 3. The title takes 36 and each row 50, hence the
  // tops 0, 36, 86 and 136. For a title, the length is that of its text.
  expect(rows.map(({ content, top }) => [content.length, top])).toEqual([
    ['Recently used'.length, 0],
    [7, 36],
    [3, 86],
    ['Flags'.length, 136],
  ]);
  expect(firstRows).toEqual([0, 3]);
});

test('remembers picked emoji, newest first, and does not move one that is picked again', async () => {
  // All four start at once, so this also tests the lock: without it they could read the same old
  // list and overwrite each other's picks.
  await Promise.all(['a', 'b', 'a', 'c'].map(name => addRecentEmoji(emoji(name))));
  expect(await recent()).toBe('c b a');
});

// The first text is no JSON, the next two have no `filter` method, and the last is an array in
// which no entry passes `isEmoji`.
test.each(['{', 'null', '{"a":1}', '[null,{"emoji":"x"}]'])(
  'treats the damaged list %j as empty and overwrites it',
  async text => {
    await AsyncStorage.setItem(STORAGE_KEY, text);
    expect(await recent()).toBe('');
    await addRecentEmoji(emoji('a'));
    expect(await recent()).toBe('a');
  },
);

test('writes nothing when reading fails, and works again at the next pick', async () => {
  await addRecentEmoji(emoji('a'));
  // Only the next read fails. The later picks show that "b" was not written and that the failure
  // doesn't block the lock.
  jest.spyOn(AsyncStorage, 'getItem').mockRejectedValueOnce(new Error('locked'));
  await expect(addRecentEmoji(emoji('b'))).rejects.toThrow('locked');
  expect(await recent()).toBe('a');
  await addRecentEmoji(emoji('c'));
  expect(await recent()).toBe('c a');
});

test('shows the category that was pressed while the emoji loaded', async () => {
  await show(<KitEmojiPicker />);
  // Pressed before there is a width, so the picker is not ready and can only remember the
  // category.
  await press(screen.getByRole('tab', { name: 'Food & Drink' }));
  await giveSize(350, 400);
  await screen.findByRole('button', { name: 'red apple' });
});

test('finds an emoji by its name and reports the picked one', async () => {
  const pick = jest.fn();
  await show(<KitEmojiPicker onEmojiSelected={pick} />);
  await loadEmojis();
  await giveSize(350, 400);
  await waitFor(() => screen.getByText('Smileys & People'));
  // A space is trimmed away, so the sections must stay.
  await type(screen.getByTestId('Query'), ' ');
  screen.getByText('Recently used');
  // Upper case and the space at the end must not matter.
  await type(screen.getByTestId('Query'), 'CHURCH ');
  screen.getByText('Search Results');
  await press(screen.getByLabelText('church'));
  expect(pick.mock.calls).toEqual([[{ emoji: '⛪' }]]);
  // The component doesn't wait for storage, so the test has to.
  await waitFor(async () => expect(await recent()).toBe('26EA'));
});

// The first search matches inside a name, across a space; the other two match keywords.
test.each([
  ['Prayer b', '📿'],
  ['pray', '🙏'],
  ['Coffee', '☕'],
])('a search for %j finds %s', async (words, emoji) => {
  expect(findEmojis(await loadEmojis(), words).map(found => found.emoji)).toContain(emoji);
});

test('says when no emoji is found', async () => {
  await show(<KitEmojiPicker />);
  await loadEmojis();
  await giveSize(350, 400);
  await waitFor(() => screen.getByText('Smileys & People'));
  // The apostrophe matters: i18next escapes inserted values by default, which would show it as an
  // entity.
  await type(screen.getByTestId('Query'), "Peter's");
  screen.getByText("No results found for Peter's");
});
