/*
 * Covers small helpers for image URLs, picture sizes, colours, failed responses, links, file
 * sizes, phone numbers and durations, mainly at their limits. Only the size hook has to be
 * rendered; the other helpers are called directly.
 */
import { PixelRatio } from 'react-native';

import { renderHook } from '#test';

import { ImageServiceType } from '../constants';
import {
  checkIfColorWithinAcceptableThreshold,
  getVibrantTint,
  hexToRGBA,
  transparentHexColor,
} from './colors';
import { handleErrorResponse, handleHttpErrorResponse } from './failures';
import { isFileTooLarge } from './fileSize';
import { formatDuration } from './formatDuration';
import { formatPhoneNumber } from './formatPhoneNumber';
import { createImageUrl, getImageId, parseImageUrl, useCoalescedSize } from './images';
import { base64Decode, base64EncodeURLSafe, createDeepLink, getQueryParams } from './links';

test('fills a URL template with the size in pixels', () => {
  const template = createImageUrl(42)!;
  const pixels = (points: number) => points * PixelRatio.get();
  // The type decides both name and extension, so the name argument has no effect here.
  const filled = parseImageUrl(template, 100, 50, ImageServiceType.ImagePng, 'ignored');
  expect(filled).toMatch(`/image.png?id=42&w=${pixels(100)}&h=${pixels(50)}`);
  // Without a type, the given name is used with the extension jpg.
  expect(parseImageUrl(template, 1, 1, undefined, 'cover')).toMatch('/cover.jpg?');
  expect(getImageId(filled)).toBe('42');
  expect(createImageUrl('')).toBeUndefined();
  expect(parseImageUrl('', 10, 10)).toBe('');
});

// The held size starts at 300 by 200. A width of 400 is 1.33 times as large, below the limit of
// 1.5, and the shape differs by about 0.25%, below 1%, so 300 stays. A width of 450 reaches
// exactly 1.5 and replaces it. Sizes of 0 are ignored.
test.each([
  ['a little wider', 400, 266, 300],
  ['much wider', 450, 300, 450],
  ['another shape', 300, 100, 300],
  ['not laid out yet', 0, 0, 300],
])('a picture is loaded again only after a large change of size: %s', async (_, w, h, width) => {
  const { result, rerender } = await renderHook(
    ({ size }: { size: [number, number] }) => useCoalescedSize(...size),
    { initialProps: { size: [300, 200] } },
  );
  await rerender({ size: [w, h] });
  expect(result.current.coalescedWidth).toBe(width);
});

test('colours', () => {
  expect(hexToRGBA('#42C97F1A')).toEqual([66, 201, 127, 26 / 255]);
  expect(hexToRGBA('#FFFFFF')).toEqual([255, 255, 255, 1]);
  expect(hexToRGBA('#00000000')).toEqual([0, 0, 0, 0]);
  // 5% of 255 is 12.75, rounded to 13, which is 0d; percentages outside 0 to 100 are clamped.
  expect([5, 80, 150, -10].map(percent => transparentHexColor('#000000', percent))).toEqual([
    '#0000000d',
    '#000000cc',
    '#000000ff',
    '#00000000',
  ]);
  expect(getVibrantTint('#ff0000', '#000000', 0.5)).toBe('rgba(62,0,0,0.5)');
  const redAndGreen = [
    { r: 255, g: 0, b: 0 },
    { r: 0, g: 255, b: 0 },
  ];
  expect(redAndGreen.map(checkIfColorWithinAcceptableThreshold)).toEqual([false, true]);
});

test('takes as message only what a service wrote for users', async () => {
  // The reader uses only `status` and `text()`, so this much of a response is enough.
  const failure = (body: string) => ({ status: 502, text: async () => body }) as Response;
  expect(await handleErrorResponse(failure('<html>Bad gateway</html>'))).toEqual({
    status: 502,
    message: undefined,
    data: null,
    isFromNetwork: true,
  });
  // With status 502 a JSON body counts as the service's own answer, so `isFromNetwork` stays
  // unset.
  const told = { errors: [{ detail: 'Too many attempts', code: 'locked' }] };
  expect(await handleErrorResponse(failure(JSON.stringify(told)))).toEqual({
    status: 502,
    message: 'Too many attempts',
    data: told,
  });
  expect(
    handleHttpErrorResponse({ status: 400, errorBody: { errors: [] } }).message,
  ).toBeUndefined();
  expect(
    handleHttpErrorResponse({ status: 400, errorBody: { error_description: 'Expired' } }).message,
  ).toBe('Expired');
  // A missing status becomes 0, which `isTemporary` accepts.
  expect(handleHttpErrorResponse({}).status).toBe(0);
});

test('links', () => {
  // In plain Base64 ">>>" is "Pj4+" and "???" is "Pz8/", so both replaced characters occur; "ö"
  // covers text beyond ASCII.
  const text = '>>>???ö';
  expect(base64EncodeURLSafe(text)).not.toMatch(/[+/]/);
  expect(base64Decode(base64EncodeURLSafe(text))).toBe(text);
  const action = { handler: 'chat' };
  expect(createDeepLink(action)).toMatch(/^quenterra:\/\/tov\//);
  expect(createDeepLink(action, 'ABC')).toMatch(/^tovabc:\/\/tov\//);
  // Only parts with exactly one "=" are kept: "x=a=b" splits into three and "y" into one.
  expect(getQueryParams({ search: '?id=5&x=a=b&y' })).toEqual({ id: '5' });
});

test('files of up to five megabytes can be sent', () => {
  expect([5_000_000, 5_000_001].map(isFileTooLarge)).toEqual([false, true]);
});

// Ten or eleven digits get the North American form; the last number has twelve and stays bare.
test.each([
  ['206-555-0100', '(206) 555-0100'],
  ['1 206 555 0100', '+1 (206) 555-0100'],
  ['+44 20 7946 0000', '442079460000'],
])('formats the phone number %s as %s', (text, formatted) =>
  expect(formatPhoneNumber(text)).toBe(formatted),
);

const day = 86_400;

// Fractions are cut off, negative lengths count as 0, and days may take more than two digits.
test.each([
  [undefined, '00:00'],
  [-5, '00:00'],
  [59.9, '00:59'],
  [61, '01:01'],
  [3600, '01:00:00'],
  [day - 1, '23:59:59'],
  [day + 3661, '01:01:01:01'],
  [100 * day, '100:00:00:00'],
])('%s seconds are %s', (seconds, text) => expect(formatDuration(seconds)).toBe(text));
