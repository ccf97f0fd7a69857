/*
 * Checks how the five request functions treat caching, tokens, headers, failures and time limits.
 * The real service code runs against a fake network: a test sets `network.answer`, calls a
 * function, and inspects either the returned response or the requests in `network.sent`. Failures
 * arrive as resolved responses with `ok: false`, so no test expects a rejection. Caching goes on
 * after a response has been returned, so a test that reads the cache next has to wait for it.
 */
import { network } from '#test/fakeNetwork';

import { clearPersonalItems } from '~/kit/storage/clearPersonalItems';
import { isFinal } from '~/kit/utilities/failures';

import { AnalyticsService } from './AnalyticsService';
import BaseService, { isHttpErrorResponse } from './BaseService';
import { headerOf } from './headers';
import { setRequestHeaderOverrides } from './requestHeaders';
import { isGone, isLost } from './ServiceResponse';

// Replaces only the list of platform domains, so the token rules can be tested with made-up hosts.
jest.mock('~/kit/environment', () => ({
  ...jest.requireActual('~/kit/environment'),
  platformDomains: ['p.test'],
}));

const { Get, Post, Put, Patch, Delete } = BaseService;
const url = 'https://a.p.test/lists/1';

/** Waits until a response is cached, which happens in the background. */
const untilCached = () => new Promise(resolve => setTimeout(resolve, 10));

// Most tests share one URL, so a response cached by one test could otherwise turn up in another.
beforeEach(() => clearPersonalItems());

test('`getFromCache` returns the last complete response', async () => {
  network.answer = () => ({ body: { title: 'Sunday' } });
  // An empty cache still gives `ok: true`, but without a status or body, so `ok` alone does not
  // show that something was cached.
  expect(await Get({ url, getFromCache: true })).toEqual({ ok: true });
  expect(await Get({ url })).toEqual({ status: 200, ok: true, body: { title: 'Sunday' } });
  expect(network.sent[0].url).toMatch(/^https:\/\/a\.p\.test\/lists\/1\?timestamp=\d+$/);
  await untilCached();

  // This JSON is cut off. It counts as a failure with status 0 although the request itself
  // succeeded, and it must not replace the cached "Sunday", which the last line of the test reads
  // back.
  network.answer = () => ({ body: '{"title":"Mon' });
  expect(await Get({ url })).toEqual({ status: 0, ok: false, message: 'Incomplete response' });

  network.answer = network.offline;
  const failure = await Get({ url });
  expect(failure).toEqual({ status: 0, ok: false, message: expect.any(String) });
  expect(isHttpErrorResponse(failure)).toBe(true);
  expect(await Get({ url, getFromCache: true })).toMatchObject({ body: { title: 'Sunday' } });
});

test('leaves out what is null in a list, but keeps fields without a value', async () => {
  // The two null entries of the list disappear, while the object between them keeps its null
  // `title`.
  network.answer = () => ({ body: { events: [null, { title: null }, null] } });
  expect(await Get({ url })).toMatchObject({ body: { events: [{ title: null }] } });
});

test('`revalidate` returns the cached response when nothing has changed', async () => {
  // Answers 304 without a body only if an ETag was sent, so the second response can get its body
  // only from the cache.
  network.answer = ({ headers }) =>
    headers['If-None-Match'] ? { status: 304 } : { headers: { etag: '"1"' }, body: ['Sunday'] };
  const response = { status: 200, ok: true, body: ['Sunday'] };
  expect(await Get({ url, revalidate: true })).toEqual(response);
  await untilCached();
  expect(await Get({ url, revalidate: true })).toEqual(response);
  expect(await Get({ url })).toEqual(response);
  const etags = network.sent.map(({ headers }) => headers['If-None-Match']);
  // The first request has no cached response to take an ETag from, and the third does not ask for
  // revalidation.
  expect(etags).toEqual([undefined, '"1"', undefined]);
});

test('`skipCaching` does not cache the response', async () => {
  await Get({ url, skipCaching: true });
  await untilCached();
  expect(await Get({ url, getFromCache: true })).toEqual({ ok: true });
});

describe.each([
  ['https://p.test/x', true],
  ['https://a.p.test:443/x', true],
  ['https://giving.church.test/x', true],
  ['https://xp.test/x', false],
  ['https://p.test:8443/x', false],
  ['https://p.test.evil.org/x', false],
  ['https://p.test@evil.org/x', false],
  ['https://p.test\\@evil.org/x', false],
  ['https://p.test/x?q=\\', true],
  ['https://evil.org./x', false],
  ['/x', false],
])('a request to %s', (address, mayHaveToken) => {
  // A string where a list of domains belongs. It must neither cause an exception nor authorize
  // evil.org.
  const damaged = { content_domain: 'evil.org' } as object;
  const targetProviders = [{}, damaged, { content_domain: ['', 'church.test'] }];
  const verbs = Object.entries({ Get, Post, Put, Patch, Delete });

  test.each(verbs)(`carries a token: ${mayHaveToken}, with %s`, async (_, verb) => {
    await verb({ url: address, token: 'Bearer abc', targetProviders });
    // A token that the caller puts into the headers itself falls under the same host rule as the
    // `token` option.
    await verb({ url: address, headers: { authorization: 'Bearer abc' }, targetProviders });
    const tokens = network.sent.map(({ headers }) => headerOf(headers, 'Authorization'));
    const expected = mayHaveToken ? 'Bearer abc' : undefined;
    expect(tokens).toEqual([expected, expected]);
  });
});

test('the headers of the caller replace the app headers, in any letter case', async () => {
  // The overrides stay in force for later requests, so the test clears them at its end.
  setRequestHeaderOverrides({ 'tov-device-os': 'kiosk', 'x-TOV-service': 'kiosks' });
  await Post({ url, data: { amount: 5 }, headers: { 'x-tov-service': 'kiosk' } });
  const [{ method, headers, body }] = network.sent;
  expect([method, body]).toEqual(['POST', '{"amount":5}']);
  expect(headers).toMatchObject({
    'Content-Type': 'application/json',
    'tov-device-os': 'kiosk',
    'x-tov-service': 'kiosk',
  });
  // The names differ only in letter case, so simply merging the objects would keep both and send
  // the header twice.
  expect(Object.keys(headers).filter(name => /^x-tov-service$/i.test(name))).toHaveLength(1);
  setRequestHeaderOverrides({});
});

test('records an impression only after a successful request', async () => {
  const count = jest.spyOn(AnalyticsService, 'sendImpression').mockResolvedValue();
  const request = { url, token: 'abc', appKey: 'CHURCH', impression: true };
  await Get(request);
  await Post(request);
  await Post({ ...request, impression: false });
  network.answer = () => ({ status: 500 });
  await Get(request);
  await Post(request);
  const counted = expect.objectContaining({ url, appKey: 'CHURCH' });
  // Two of the five requests count: the first `Get` and the first `Post`. The third switches the
  // impression off, and the last two get a 500.
  expect(count.mock.calls).toEqual([[counted], [counted]]);
});

test('an error contains the JSON of the service, but never the text of an HTML page', async () => {
  const errors = [{ detail: 'This fund is closed.' }];
  network.answer = () => ({ status: 422, headers: { 'Retry-After': '7' }, body: { errors } });
  expect(await Put({ url, data: {} })).toEqual({
    status: 422,
    ok: false,
    message: 'This fund is closed.',
    errors,
    errorBody: { errors },
    headers: { 'retry-after': '7' },
  });

  // The second body starts like a JSON list but can't be parsed, so its text must be kept out of
  // the failure as well.
  for (const body of ['<html>Bad gateway</html>', '[Bad gateway]']) {
    network.answer = () => ({ status: 502, body });
    const failure = await Get({ url });
    expect(failure).toMatchObject({ status: 502, ok: false });
    expect(JSON.stringify(failure)).not.toContain('Bad gateway');
  }
});

test('a request fails when the sign-in page of a public network answers it', async () => {
  network.answer = () => ({ body: { title: 'Home' } });
  await Get({ url });
  const page = '<html>Welcome to the Wi-Fi</html>';
  // The page comes with a successful status, so only its content shows that the service has not
  // answered.
  network.answer = () => ({ body: page });
  for (const send of [Get, Post, Put, Patch, Delete])
    expect(await send({ url })).toMatchObject({ status: 0, ok: false });
  expect((await Get({ url, getFromCache: true })).body).toEqual({ title: 'Home' });
  // A caller that accepts HTML gets the same page as a normal body.
  const headers = { Accept: 'text/html' };
  expect((await Get({ url, headers, skipCaching: true })).body).toBe(page);
});

// The status alone does not tell who has answered. HTML points to a network in between, while an
// empty body or one that begins as JSON, even if cut off, points to the service. Plain text is
// taken for the service's with the 401 here, but not with the 403 or 404.
test.each([
  ['a network', 401, '<html>Blocked by your school</html>'],
  ['a network', 404, '\n<!doctype html><title>Blocked</title>'],
  ['a network', 403, 'Access denied'],
  ['a network', 404, '404 page not found'],
  ['the service', 401, 'Invalid token'],
  ['the service', 403, ''],
  ['the service', 404, '"Not found"'],
  ['the service', 404, '{"errors":[]}'],
  ['the service', 404, '{"errors":[{"det'],
])('takes it for the answer of %s: %i %s', async (sender, status, body) => {
  network.answer = () => ({ status, body });
  const isOfService = sender === 'the service';
  const answer = await Delete({ url });
  expect(isFinal(answer)).toBe(isOfService);
  expect(isLost(answer)).toBe(!isOfService);
  // Only a 404 from the service itself means that the record is gone; one from a blocking network
  // counts as lost.
  expect(isGone(answer)).toBe(isOfService && status === 404);
});

test('only Put returns the response headers', async () => {
  network.answer = () => ({ status: 201, headers: { etag: '1' }, body: { id: 3 } });
  expect(await Put({ url })).toEqual({ status: 201, body: { id: 3 }, headers: { etag: '1' } });
  expect(await Patch({ url })).toEqual({ status: 201, body: { id: 3 } });
});

describe('when the service does not respond', () => {
  beforeEach(() => {
    jest.useFakeTimers();
    // A promise that never settles stands for a silent service, so only a timer or an abort can
    // end the request.
    network.answer = () => new Promise(() => {});
  });
  afterEach(() => jest.useRealTimers());

  test('a read times out after a minute, and a write never does', async () => {
    const ended: string[] = [];
    void Get({ url }).then(({ status }) => ended.push(`read ${status}`));
    void Post({ url, data: {} }).then(() => ended.push('write'));
    await jest.advanceTimersByTimeAsync(59_000);
    expect(ended).toEqual([]);
    // After 59 seconds both requests are pending. A further hour ends the read with status 0, but
    // not the write.
    await jest.advanceTimersByTimeAsync(3_600_000);
    expect(ended).toEqual(['read 0']);
  });

  test('a read goes on as long as parts of the response arrive', async () => {
    const parts = ['["Good ', 'mor', 'ning"]'].map(text => new TextEncoder().encode(text));
    const read = async () => {
      await new Promise(resolve => setTimeout(resolve, 50_000));
      // `done` is computed before `shift` removes a part, so the third read still delivers text
      // and the fourth reports the end.
      return { done: !parts.length, value: parts.shift() };
    };
    const body = { getReader: () => ({ read }) };
    jest
      .spyOn(globalThis, 'fetch')
      .mockResolvedValueOnce({ status: 200, headers: new Map(), body } as never);
    const response = Get({ url });
    // Four reads of 50 seconds take 200 seconds, far beyond the limit of one minute, so each part
    // that arrives has to restart the time limit.
    await jest.advanceTimersByTimeAsync(200_000);
    expect(await response).toEqual({ ok: true, status: 200, body: ['Good morning'] });
  });

  test('a caller can abort a read', async () => {
    const controller = new AbortController();
    const read = Get({ url, signal: controller.signal });
    // Lets the request get under way, so that the abort interrupts a running read.
    await jest.advanceTimersByTimeAsync(10);
    controller.abort();
    expect(await read).toMatchObject({ status: 0, ok: false });
    // A signal that is already aborted makes a new read fail too, without any timer being
    // advanced.
    expect(await Get({ url, signal: controller.signal })).toMatchObject({ status: 0, ok: false });
  });
});
