/*
 * Tests the image routes over HTTP, against services that are started once and shared by the tests
 * below. Pictures are compared as SVG text, so equal text stands for an equal picture. Some tests
 * change the shared data or uploads through other routes first, and then look at what is drawn.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from '../test-client.ts';

const { send, fetchJson } = await startTestServices();
/**
 * Returns the text whatever the status is. Tests that care about the status or headers call `send`
 * themselves.
 */
const draw = async (path: string) => (await send(`GET /images/${path}`)).text();

for (const [path, width, height] of [
  ['image.jpg?id=still-waters&w=640&h=360', 640, 360],
  ['image.png?id=logo-white&w=57&h=90', 57, 90],
  ['blur.jpg?id=hannah-okafor&w=33&h=12', 33, 12],
  ['fit-white.png?id=logo-dark&w=76&h=76', 76, 76],
  ['image.jpg?id=still-waters&w=64&h=36&f=blur', 64, 36],
  ['meta.jpg?id=anything-else&w=1200&h=630', 1200, 630],
  ['images/cdn/CHURCH/108/108/ios/circle.png', 108, 108],
] as const) {
  test(`${path} has the requested size`, async () => {
    const response = await send(`GET /images/${path}`);
    assert.equal(response.headers.get('content-type'), 'image/svg+xml');
    // `[^>]*` keeps the match inside the root tag, so the size of a nested element can't satisfy
    // it.
    assert.match(
      await response.text(),
      new RegExp(`^<svg [^>]*width="${width}" height="${height}"`),
    );
  });
}

// These fail for different reasons: no id, a width above the maximum, and a negative height. `1e1`
// itself passes, because `Number` reads it as 10.
for (const path of [
  'image.jpg?w=10&h=10',
  'image.jpg?id=a&w=99999&h=1',
  'image.jpg?id=a&w=1e1&h=-1',
]) {
  test(`${path} gets a 400`, async () =>
    assert.equal((await send(`GET /images/${path}`)).status, 400));
}

test('the parameter f draws a picture blurred or white', async () => {
  // `f` and the name in the path must lead to the same rendition, down to the last character.
  const size = 'id=logo-dark&w=30&h=30';
  assert.equal(await draw(`image.png?${size}&f=white`), await draw(`fit-white.png?${size}`));
  assert.equal(await draw(`image.jpg?${size}&f=blur`), await draw(`blur.jpg?${size}`));
});

test('each address has its own QR code', async () => {
  const [one, other] = await Promise.all(
    ['a', 'b'].map(path => draw(`qr.png?u=https://${path}.test`)),
  );
  assert.match(one, /^<svg .*<path d="M/);
  assert.notEqual(one, other);
});

test('the same id always gives the same picture, and another id a different one', async () => {
  const [first, again, other] = await Promise.all(
    ['a', 'a', 'b'].map(id => draw(`image.jpg?id=${id}&w=9&h=9`)),
  );
  assert.equal(first, again);
  assert.notEqual(first, other);
});

test('texts from the URL or the data never become markup', async () => {
  // The text first closes an attribute and a tag, so it would break out of either if it were
  // inserted as it is.
  const text = '"><script>alert(1)</script>';
  const images = [
    { id: 'logo-dark', colour: text },
    { id: 'priya-nair', looks: { clothes: text } },
  ];
  const apps = [{ id: 'CHURCH', _embedded: { branding: { brand_color_hex: text } } }];
  await send('PATCH /_control/data', { body: { images, apps } });
  for (const path of [
    `image.jpg?id=${encodeURIComponent(text)}`,
    'image.png?id=logo-dark',
    'image.jpg?id=priya-nair',
    'images/cdn/CHURCH/9/9/ios/circle.png',
  ]) {
    // Stricter than a check for escaping: the word `script` may not appear in the drawing in any
    // form.
    const drawn = await draw(path);
    assert.ok(drawn.startsWith('<svg') && !drawn.includes('script'), path);
  }
});

test('an uploaded picture has renditions, which can be deleted', async () => {
  const create = (_embedded: object) =>
    fetchJson('POST /files/v1/images', { body: { content_type: 'image/jpeg', _embedded } });
  const source = await create({ 'end-user': { id: 'user-1' } });
  const address = source._links.presigned_upload_url.href;
  const headers = { 'content-type': 'image/jpeg' };
  await fetch(address, { method: 'PUT', headers, body: 'pixels' });
  // The second image names the first as its source and has its own id, which is the one requested
  // and deleted below.
  const { id } = await create({ source: { id: source.id } });
  // An upload comes back byte for byte, even though the URL asks for 9 by 9.
  assert.equal(await draw(`image.jpg?id=${id}&w=9&h=9`), 'pixels');
  await send(`DELETE /files/v1/images/${id}`);
  // Once the upload is gone, the same URL falls back to a drawn picture.
  assert.notEqual(await draw(`image.jpg?id=${id}&w=9&h=9`), 'pixels');
});
