/*
 * Tests the accounts service over HTTP: what an app embeds, how memberships are split into pages,
 * and how global configs are filtered. The tests share one set of services and expect the apps of
 * the fixtures.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';

import { startTestServices } from './test-client.ts';

const { fetchJson } = await startTestServices();

test('an app embeds only the resources that "include" names', async () => {
  const embedded = async (query: string) =>
    (await fetchJson(`GET /accounts/v1/apps/CHURCH${query}`))._embedded;
  // Without `include`, the whole `_embedded` part is missing rather than empty.
  assert.equal(await embedded(''), undefined);
  assert.deepEqual(Object.keys(await embedded('?include=web-app,branding')), [
    'web-app',
    'branding',
  ]);

  // Asking for `branding` alone must also bring its images, one level deeper.
  const { branding } = await embedded('?include=branding');
  const logo = branding._embedded['icon-logo-image'];
  // The link is a template: the name, extension and size remain placeholders for the app to fill
  // in.
  assert.match(logo._links.dynamic.href, /\{name\}\.\{ext\}\?id=.+&w=\{width\}&h=\{height\}$/);
});

test('the members of a container app come in pages', async () => {
  const page = (number: number) =>
    fetchJson(
      `GET /accounts/v1/container-app-memberships?filter[container_app_key]=NETWORK&page[number]=${number}&page[size]=15`,
    );
  // The 31 members fill pages of 15, 15 and 1. A page past the end is empty, but still reports the
  // total.
  const pages = [await page(1), await page(2), await page(3), await page(4)];
  assert.deepEqual(
    pages.map(({ count, total }) => [count, total]),
    [
      [15, 31],
      [15, 31],
      [1, 31],
      [0, 31],
    ],
  );

  const members = pages.flatMap(({ _embedded }) => _embedded['container-app-memberships']);
  // 31 different ids show that no member is repeated on another page.
  assert.equal(new Set(members.map(({ id }) => id)).size, 31);
  assert.deepEqual(
    members.slice(0, 4).map(({ app_key, _embedded }) => [app_key, _embedded.app.title]),
    [
      ['CHURCH', 'Grace Church'],
      ['NORTH1', 'North Campus'],
      ['SOUTH1', 'South Campus'],
      ['FORTC1', 'Fort Collins'],
    ],
  );
});

test('global configs can be filtered by app', async () => {
  const { _embedded } = await fetchJson('GET /accounts/v1/global-configs?filter[app_key]=NETWORK');
  assert.deepEqual(
    _embedded['global-configs'].map(({ app_key }: any) => app_key),
    ['NETWORK'],
  );
});
