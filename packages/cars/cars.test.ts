/*
 * Tests which media items count as playable in a car, how progress is calculated, and that
 * generated ids for the Android browse tree differ.
 */
import type { MediaItem } from '~/media/mediaRecords';

import { convertMediaItemsToBrowseTreeItems } from './androidAuto/browseTree';
import { getProgress, isMediaItemPlayable } from './carMedia';

/**
 * The cast lets a case name just the parts that matter to it.
 */
const withParts = (parts: object) => ({ id: 'item', _embedded: parts }) as MediaItem;

test.each<[string, MediaItem, boolean]>([
  ['a stream from outside', { id: 'item', external_m3u8_url: 'https://radio.test' }, true],
  ['only a broadcast', withParts({ broadcast: { status: 'ended' } }), true],
  ['audio with a link', withParts({ audio: { _links: { related: { href: 'a' } } } }), true],
  ['a video file', withParts({ video: { _embedded: { 'video-outputs': [{}] } } }), true],
  ['only playlists of a video', withParts({ video: { _embedded: { playlists: [{}] } } }), false],
  ['nothing', { id: 'item' }, false],
])('an item with %s can be played in a car: %#', (_, item, isPlayable) =>
  expect(isMediaItemPlayable(item)).toBe(isPlayable),
);

test('progress needs a position and a duration, and ends at 1', () => {
  // 9 of 6 would be 1.5 and is limited to 1. A negative position or a duration of 0 gives
  // undefined, not 0.
  const progress = [
    getProgress(30, 60),
    getProgress(-1, 60),
    getProgress(30, 0),
    getProgress(9, 6),
  ];
  expect(progress).toEqual([0.5, undefined, undefined, 1]);
});

test('items without a URL have different ids, also in the same millisecond', async () => {
  // One call converts both items, so ids made from the time alone could be equal.
  const items = await convertMediaItemsToBrowseTreeItems([{ id: 'one' }, { id: 'two' }]);
  const ids = items.map(({ androidMediaItem }) => androidMediaItem.mediaId);
  expect(new Set(ids).size).toBe(2);
  expect(ids[0]).toMatch(/^placeholder_media_id_\d+$/);
});
