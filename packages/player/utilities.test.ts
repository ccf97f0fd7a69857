/*
 * Checks the small pure helpers around the player with tables of input and expected output: stream
 * detection, choice of the video's address, time formats, quality badges, short links, popover
 * positions and device orientation.
 */
import { setEnvValue } from '~/kit/environment';
import { readOrientation } from '~/kit/orientation';

import { getQualityBadge } from './controls/settings/getQualityBadge';
import { formatTimeDurationHMS, formatTooltipDuration } from './controls/timeline/formatTime';
import { buildShortLink } from './share/buildShortLink';
import { getAnchoredPopoverPosition, type PopoverPosition } from './share/popoverPosition';
import { createPopoverAnchor } from './share/popoverPosition';
import { isStream } from './video/fileExtension';
import { parseVideoOutputs } from './video/parseVideoOutputs';

// Only the path decides, not the query or the fragment. A last segment without an extension counts
// as a stream, and the leading dot of `.hidden` doesn't start an extension.
test.each([
  ['https://a.test/live', true],
  ['https://a.test/live/', true],
  ['https://a.test/film.m3u8?next=/b.mp4', true],
  ['https://a.test/film.mp4?next=/b', false],
  ['https://a.test/film.mp4#t=/1', false],
  ['https://a.test/.hidden', true],
])('%s is a stream: %s', (address, expected) => expect(isStream(address)).toBe(expected));

// The short strings stand in for addresses, so the result tells which field was chosen.
test('prefers streams to files, and other sites to the platform', () => {
  const link = (href: string) => [{ _links: { related: { href } } }];
  const own = { playlists: link('list'), 'video-outputs': link('output') };
  const item = {
    external_m3u8_url: 'stream',
    external_video_url: 'file',
    _embedded: { video: { _embedded: own } },
  };
  // Null and an empty string both count as absent, so the choice falls to the embedded links.
  const less = { ...item, external_m3u8_url: null, external_video_url: '' };
  // The second argument turns the preference round, from the stream to the file.
  expect([parseVideoOutputs(item), parseVideoOutputs(item, true)]).toEqual(['stream', 'file']);
  expect([parseVideoOutputs(less), parseVideoOutputs(less, true)]).toEqual(['list', 'output']);
  expect(parseVideoOutputs(undefined)).toBeUndefined();
});

// A negative time counts as 0. 90,061 seconds are 86,400 + 3,600 + 60 + 1: one format splits off
// the day, the other goes on to 25 hours.
test.each([
  [-1, '00:00', '0:00'],
  [65, '01:05', '1:05'],
  [3725, '1:02:05', '1:02:05'],
  [90_061, '01:01:01:01', '25:01:01'],
])('%d seconds are %s beside the timeline and %s above it', (seconds, beside, above) => {
  expect(formatTimeDurationHMS(seconds)).toBe(beside);
  expect(formatTooltipDuration(seconds)).toBe(above);
});

// `UHD` in a label wins over its number, so `720p UHD` is 4K although `720p` alone has no badge.
test.each([
  ['4320p', '8K'],
  ['UHD', '4K'],
  ['720p UHD', '4K'],
  ['1440p', 'HD'],
  ['720p', undefined],
  ['Auto', undefined],
])('the quality %s has the badge %s', (label, badge) => expect(getQualityBadge(label)).toBe(badge));

test.each([
  ['prod', 'https://grace.go.example.org/abc'],
  ['stage', 'https://grace.stage.go.example.org/abc'],
  ['dev', 'https://grace.dev.go.example.org/abc'],
])('the short link in "%s" is %s', (environment, link) => {
  setEnvValue(environment);
  expect(buildShortLink({ shortCode: 'abc', customPath: 'grace' })).toBe(link);
  expect(buildShortLink({ customPath: 'grace' })).toBe('');
});

// The target spans 500 to 588 across and 200 to 270 down, with a gap of 8 to the popover. For
// `left-start`, 500 - 300 - 8 = 192; for `right-end`, 588 + 8 = 596 and 270 - 161 = 109; for
// `top`, 544 - 150 = 394 and 200 - 161 - 8 = 31.
test.each<[PopoverPosition, number, number]>([
  ['left-start', 192, 200],
  ['right-end', 596, 109],
  ['top', 394, 31],
  ['bottom-end', 288, 278],
])('a popover with the position %s is at %d, %d', (position, left, top) => {
  const targetRef = createPopoverAnchor();
  const target = { left: 500, top: 200, width: 88, height: 70 };
  for (const name of ['left', 'top', 'width', 'height'] as const)
    targetRef[name].setValue(target[name]);
  const place = getAnchoredPopoverPosition({ targetRef, width: 300, height: 161, position });
  // The trip through JSON turns animated values into plain numbers that can be compared.
  expect(JSON.parse(JSON.stringify(place))).toEqual({ left, top });
});

// The sign of `left` tells the two landscapes apart, and lying flat to the side gives `UNKNOWN`.
test.each([
  [{ up: 0.9, left: 0.1 }, 'PORTRAIT'],
  [{ up: 0.1, left: 0.9 }, 'LANDSCAPE-LEFT'],
  [{ up: 0.1, left: -0.9 }, 'LANDSCAPE-RIGHT'],
  [{ up: 0.1, left: 0 }, 'UNKNOWN'],
  [{ up: 0.68, left: 0.7 }, 'LANDSCAPE-LEFT'],
  [{ up: 0.1, left: 0.4 }, 'LANDSCAPE-LEFT'],
])('a device in landscape that is then held as %j is in %s', (tilt, orientation) =>
  expect(readOrientation(tilt, 'LANDSCAPE-LEFT')).toBe(orientation),
);
