/*
 * Checks the list items that `convertToListItem` makes of apps, media, tags and groups. The cases
 * share a few sample resources and go through the public function with a type name, so they cover
 * the choice of the converter as well. Most compare the whole item, so an unexpected extra field
 * with a value fails the test.
 */
import { getEnvironment } from '~/kit/environment';

import { convertToListItem } from './convertToListItem';

/**
 * `{width}` and `{height}` have no dollar sign, so they stay in the URL as placeholders.
 */
const icon = `${getEnvironment().imagesHost}/images/cdn/GRACE/{width}/{height}/ios/circle.png`;

/**
 * Has a fixed address and a template, so the tests can tell which one a converter takes: media
 * items use the template, audio items and speakers the fixed one.
 */
const photo = {
  average_color_hex: '#123456',
  vibrant_color_hex: '#fedcba',
  _links: { related: { href: 'photo.jpg' }, dynamic: { href: '{name}.{ext}' } },
};

/**
 * The date is half an hour after midnight in UTC, so a conversion to American time would show
 * January 4. "nonsense" is no valid scripture and must disappear from the text. Only the video has
 * a duration, which audio items show too.
 */
const sermon = {
  id: '7',
  short_code: 'abc1234',
  title: 'Hope',
  subtitle: 'Starts soon',
  date: '2024-01-05T00:30:00Z',
  speaker: 'Ann Lee',
  scriptures: ['John.3.16-John.3.18', 'Gen.1-Gen.2', 'nonsense'],
  _embedded: {
    images: [photo],
    audio: { _embedded: { 'audio-outputs': [] } },
    video: { _embedded: { 'video-outputs': [{ duration: 1800 }] } },
  },
};

/**
 * Copies the sample at both levels, so the other tests still get it without a broadcast.
 */
const withBroadcast = (status: string) => ({
  ...sermon,
  _embedded: { ...sermon._embedded, broadcast: { status } },
});

describe('apps', () => {
  const app = { title: 'Grace', app_key: 'GRACE' };
  const states = { loading: expect.objectContaining({ title: 'Loading Grace...' }) };
  const item = { type: 'app', title: 'Grace', image: icon };

  // A membership has its key outside the embedded app, and its action has no states. An app
  // without a key and a type without a converter both give an empty item.
  test.each([
    ['featured-app', app, { ...item, action: { handler: 'app', appkey: 'GRACE', states } }],
    [
      'app',
      { fields: { ...app, distance: '3 miles' } },
      { ...item, subtitle: '3 miles away', action: { handler: 'app', appkey: 'GRACE', states } },
    ],
    [
      'container-app-membership',
      { app_key: 'GRACE', _embedded: { app: { title: 'Grace' } } },
      { ...item, action: { handler: 'app', appkey: 'GRACE' } },
    ],
    ['app', { fields: { title: 'Grace' } }, {}],
    ['media-series', sermon, {}],
  ])('%s', (type, resource, expected) =>
    expect(convertToListItem(resource, type)).toEqual(expected),
  );
});

describe('media', () => {
  const common = {
    id: '7',
    shortCode: 'abc1234',
    title: 'Hope',
    scriptures: 'John 3:16–18, Genesis 1—2',
    subtitle: 'January 5, 2024 • Ann Lee',
    averageHexColor: '#123456',
    duration: 1800,
    savedStateKey: 'abc1234',
  };

  test('a media item opens its page', () => {
    const expected = {
      ...common,
      type: 'media-item',
      image: '{name}.{ext}',
      vibrantHexColor: '#fedcba',
      action: { handler: 'nativeShell', moduleCommand: { route: '/media/d/abc1234' } },
    };
    expect(convertToListItem(sermon, 'media-item')).toEqual(expected);
    expect(convertToListItem(sermon, 'live-media-item')).toEqual(expected);
    // The address of external audio takes precedence over the short code as the key of the saved
    // state.
    const external = { ...sermon, external_audio_url: 'hope.mp3' };
    expect(convertToListItem(external, 'media-item').savedStateKey).toBe('hope.mp3');
  });

  test.each(['default', 'background'])('an audio item plays the audio in the mode %s', mode => {
    const type = mode === 'default' ? 'audio-item' : 'audio-item-background';
    const { action, ...item } = convertToListItem(sermon, type);
    // Unlike the media item, it has no vibrant color.
    expect(item).toEqual({ ...common, type: 'audio-item', image: 'photo.jpg' });
    expect(action).toMatchObject({ handler: 'audio', mode });
    expect(action?.url).toMatch(/\/media-playlist\/7$/);
  });

  // The item's own subtitle appears only during a live broadcast. Otherwise the date and the
  // speaker are joined, and a missing one is left out together with its separator.
  test.each([
    [withBroadcast('live'), 'Starts soon'],
    [withBroadcast('ended'), 'January 5, 2024 • Ann Lee'],
    [{ ...sermon, date: null }, 'Ann Lee'],
    [{ title: 'Hope' }, ''],
  ])('the subtitle of media item %# is right', (item, subtitle) =>
    expect(convertToListItem(item, 'media-item').subtitle).toBe(subtitle),
  );
});

// A published count of 0 has to win over 5, so the fallback may only apply to a missing count, not
// to every falsy one.
test.each([
  [{ published_tagging_count: 0, tagging_count: 5 }, 0],
  [{ tagging_count: 5 }, 5],
])('the count of a topic prefers published items: %j', (counts, count) =>
  expect(convertToListItem({ type: 'topic', ...counts }, 'topic').count).toBe(count),
);

test('a speaker has a picture and a description, and a topic has none', () => {
  const tag = {
    title: 'Ann Lee',
    short_description: 'Pastor',
    description: 'Pastor since 2010',
    tagging_count: 3,
    _embedded: { 'square-image': photo },
  };
  const common = { title: 'Ann Lee', value: 'Ann Lee', count: 3, averageHexColor: '#123456' };
  // The same tag with another type: the picture and both descriptions are left out, and the
  // subtitle names the type.
  expect(convertToListItem({ ...tag, type: 'topic' }, 'topic')).toEqual({
    ...common,
    type: 'topic',
    subtitle: 'Topic',
  });
  expect(convertToListItem({ ...tag, type: 'speaker' }, 'speaker')).toEqual({
    ...common,
    type: 'speaker',
    subtitle: 'Pastor',
    description: 'Pastor since 2010',
    image: 'photo.jpg',
    showAvatar: true,
  });
});

// Without a type the subtitle is only the size, with no separator before it.
test.each([
  [{ member_count: 1, _embedded: { type: { name: 'small_group' } } }, 'Small Group • 1 member'],
  [{}, '0 members'],
])('the subtitle of a group has its type and size: %j', (group, subtitle) =>
  expect(convertToListItem(group, 'group').subtitle).toBe(subtitle),
);
