/*
 * Checks which requests `findApps` sends to a fake network and what it makes of the answers, for
 * app keys written after a colon, for failures and for places.
 */
import { network } from '#test/fakeNetwork';

import { findApps } from './findApps';

const find = (text: string, position?: string) =>
  findApps(
    { page: 1, getFromCache: false, signal: new AbortController().signal },
    { containerAppKey: 'NETWORK', text, position },
  );

// ":no-rth1" loses its hyphen and is looked up as NORTH1. Four or seven letters send no request,
// and a lone colon is searched as plain text.
test.each([
  [':no-rth1', '/apps/NORTH1', 'North'],
  [':nort', '', ''],
  [':nowhere', '', ''],
  [':', 'q=%3A*', ''],
])('"%s" is a key if it has six letters and digits', async (text, address, title) => {
  network.answer = ({ url }) => ({
    body: url.includes('/apps/')
      ? { id: 'NORTH1', title: 'North' }
      : { total: 0, _embedded: { hits: [] } },
  });
  const { items } = await find(text);
  expect(items.map(item => item.title).join()).toBe(title);
  // Requests for a token may come too, and they don't count as searches.
  const requests = network.sent.filter(({ url }) => !url.includes('token'));
  expect(requests).toHaveLength(address ? 1 : 0);
  if (address) expect(requests[0].url).toContain(address);
});

test('a key without an app has no results, but a failure is no answer', async () => {
  network.answer = () => ({ status: 404 });
  expect(await find(':absent')).toMatchObject({ total: 0 });
  // A 404 means that no app has this key, but a 503 says nothing about it, so it must not look
  // like an empty result.
  network.answer = () => ({ status: 503 });
  await expect(find(':failed')).rejects.toThrow();
});

test('a search near a place needs no text', async () => {
  network.answer = () => ({ body: { total: 0, _embedded: { hits: [] } } });
  await find('', '40,-105');
  const { searchParams } = new URL(network.sent.at(-1)!.url);
  expect(searchParams.get('fq')).toBe('{"loc":["40,-105"],"dist":30}');
  expect(searchParams.get('q')).toBeNull();
});
