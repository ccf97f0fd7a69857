/*
 * Tests how a command becomes the path and id of a result page, and which title that page gets.
 */
import { hostPlatform } from '~/kit/host';

import { getResultTitle, resultParamsOfCommand } from './resultParams';

const sermon = { type: 'media-item', id: '7', shortCode: 'psalm23', title: 'my shepherd' };

// Singular types become the plural paths, while "media" stays as it is. Without data the title is
// empty; with it, "Ps.23" reads "Psalm 23" and a sermon's title gets a capital. On the web a
// sermon's short code replaces its id, hence the check of the platform.
test.each([
  [
    'a speaker',
    { data: { type: 'speaker', value: 'Ann & Ben' } },
    'speakers/Ann & Ben',
    'Ann & Ben',
  ],
  ['a chapter', { data: { type: 'scripture', value: 'Ps.23' } }, 'scriptures/Ps.23', 'Psalm 23'],
  ['a group', { id: '9', path: 'groups', invite_id: '1' }, 'groups/9', ''],
  ['a group by its type', { id: '9', path: 'group' }, 'groups/9', ''],
  ['a sermon by its type', { id: '7', path: 'media-item' }, 'media-items/7', ''],
  ['a sermon by the word of the shell', { id: '7', path: 'media' }, 'media/7', ''],
  [
    'a sermon',
    { id: '7', path: 'media-items', data: sermon },
    `media-items/${hostPlatform === 'web' ? 'psalm23' : '7'}`,
    'My shepherd',
  ],
])('a command opens %s', (_, command, address, title) => {
  const result = resultParamsOfCommand(command);
  expect(`${result.path}/${result.id}`).toBe(address);
  expect(getResultTitle(result)).toBe(title);
});
