/*
 * Serves the built website and opens a page for each entry of `links`, while the scripts named
 * `index-…` are held back. `visit` returns only after the expected request was sent, so a test
 * that gets past it has shown that the request doesn't depend on those scripts. The tests then
 * call `release` and look for the title of `record`, which each response contains.
 */
import assert from 'node:assert/strict';
import path from 'node:path';
import { test } from 'node:test';

import { servePages } from '../servePages.ts';
import { newPage, playServices } from './browser.ts';
import { dist } from './bundle.ts';

/** Tests that a shared link requests what it shows before the scripts of its screen have loaded. */

const server = await servePages(path.join(dist, 'web'));

/**
 * One record plays every role: `rest123` begins the last part of the sermon's route, and `rest` is
 * the id in the requests for the list and the group.
 */
const record = { id: 'rest', short_code: 'rest123', status: 'published', title: 'Rest for all' };
const open = (route: string) => ({ moduleCommand: { route } });

interface Link {
  root: string;
  props?: object;
  path?: string;
  /** Part of the URL from which the screen reads its content. */
  request: string;
  response: object;
}

/**
 * Requests are matched as parts of URLs. The final `&` ends a value, so `Gen.1&` doesn't match
 * `Gen.10&`.
 */
const links: Record<string, Link> = {
  'a sermon': {
    root: 'NativeShell',
    props: open('/media/d/rest123-rest-for-all'),
    request: '/media-items?filter[short_code]=rest123',
    response: { _embedded: { 'media-items': [record] } },
  },
  'a series': {
    root: 'NativeShell',
    props: open('/grace/media/l/rest123'),
    request: '/media-series?filter[short_code]=rest123',
    response: { _embedded: { 'media-series': [record] } },
  },
  'the list of a series': {
    root: 'NativeShell',
    props: open('/grace/media/l/rest123'),
    request: '/media-items?filter[media_series]=rest&',
    response: { _embedded: { 'media-items': [record] }, total: 1 },
  },
  'an event': {
    root: 'Events',
    props: { url: 'https://feeds.example.org/event' },
    request: '/event',
    response: record,
  },
  'a group': {
    root: 'Groups',
    props: { pathPrefix: 'CHURCH' },
    path: '/CHURCH/groups/rest',
    request: '/v1/groups/rest',
    response: { ...record, name: record.title },
  },
  'the Bible': {
    root: 'Bible',
    request: '/passages?filter[translation_code]=KJV&filter[osis]=Gen.1&',
    response: { _embedded: { passages: [{ osis: 'Gen.1', content_html: record.title }] } },
  },
};

/** Opens a website that shows the link. Its scripts load only after `release` has been called. */
async function visit({ root, props, path = '/', request, response }: Link) {
  const page = await newPage();
  await page.addInitScript('keldEnvironment = { PROD_UNLEASH_CLIENT_KEY: "flags" }');
  const flags = { toggles: [{ name: 'media-king-james-translation', enabled: true }] };
  // Has another title, so that the heading of a series can't pass for the sermon in its list.
  const series = { _embedded: { 'media-series': [{ ...record, title: 'A series' }] } };
  await playServices(page, { [request]: response, '/proxy': flags, '/media-series': series });
  let release!: () => void;
  const released = new Promise<void>(resolve => (release = resolve));
  // All these requests wait for one promise. Once it is resolved, later ones pass at once, also
  // after a reload.
  await page.route(/\/index-[^/]*\.js/, async route => {
    await released;
    await route.continue();
  });
  await page.route(`${server}${path}`, route =>
    route.fulfill({
      contentType: 'text/html',
      body: `<!doctype html>
        <div id="screen" style="height: 600px"></div>
        <script src="${server}/keld.js"></script>
        <script>
          const props = ${JSON.stringify({ appKey: 'CHURCH', ...props })};
          keld.start('${root}', document.getElementById('screen'), props);
        </script>`,
    }),
  );
  // Listening has to start before `goto`, or early requests would be missed. Counting only GET
  // leaves out CORS preflights.
  const requests: string[] = [];
  page.on('request', sent => {
    if (sent.method() === 'GET' && sent.url().includes(request)) requests.push(sent.url());
  });
  const requested = page.waitForRequest(sent => sent.url().includes(request));
  // Waiting for the load event would never end here: the page's scripts delay it, and `release` is
  // called only after `visit` has returned.
  await page.goto(server + path, { waitUntil: 'commit' });
  await requested;
  return { page, requests, release };
}

for (const [name, link] of Object.entries(links)) {
  test(`${name} is requested before its screen has loaded, and only once`, async () => {
    const { page, requests, release } = await visit(link);
    release();
    await page.getByText(record.title).first().waitFor();
    assert.equal(requests.length, 1, requests.join('\n'));
  });

  // the page of a group shows no stored copy
  if (name === 'a group') continue;
  test(`${name} that the device has stored doesn't wait for a slow service`, async () => {
    const { page, release } = await visit(link);
    release();
    const text = page.getByText(record.title).first();
    await text.waitFor();
    await page.waitForLoadState('networkidle'); // everything is stored

    // A handler that neither answers nor continues leaves the request pending. Playwright asks the
    // newest matching route first, so this one overrides earlier ones.
    await page.route(/example\.org/, () => {}); // the service hangs
    await page.reload({ waitUntil: 'commit' });
    await text.waitFor({ timeout: 8000 }); // a page waits ten seconds for an early request
  });
}
