/*
 * Runs the real token code against a fake network, an in-memory key store and a clock that the
 * tests set. Most tests store a token, choose the network's answer, and then check the returned
 * token, the requests sent or the errors reported. The module of the token code is loaded once, so
 * its time of the last grant carries over from test to test.
 */
import { network } from '#test/fakeNetwork';

import { logError } from '~/kit/crashReporter';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';

import { getGuestToken } from './guestToken';
import { readAsGuest } from './readAsGuest';

jest.mock('~/kit/crashReporter', () => ({ logError: jest.fn() }));

// replaces the key store of phones, which tests don't have
const mockStore = new Map<string, string>();
// Jest lifts this call above the imports. It lets the factory use outer variables only if their
// names begin with `mock`, and they are read later, when a function runs.
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: async (key: string) => mockStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockStore.set(key, value),
  deleteItemAsync: async (key: string) => void mockStore.delete(key),
}));

let mockClientId = 'app';
jest.mock('~/kit/environment', () => ({
  ...jest.requireActual('~/kit/environment'),
  platformDomains: ['ours.test'],
  // Reads `mockClientId` at each call, so a test can change the client after it has stored a
  // token.
  getEnvironment: () => ({
    tokensServiceHost: 'https://tokens.test',
    tokensServiceClientId: mockClientId,
    tokensServiceClientSecret: 'secret',
  }),
}));

/**
 * Writes the same three items as a real grant, for the client `app`. Negative seconds make a token
 * that has already expired.
 */
async function store(token: string, secondsLeft: number) {
  await setProtectedItem('guest_token', token);
  await setProtectedItem(
    'guest_token_expiration_timestamp',
    String(Date.now() + secondsLeft * 1000),
  );
  await setProtectedItem('guest_token_client_id', 'app');
}

beforeEach(() => {
  mockClientId = 'app';
  mockStore.clear();
  jest.mocked(logError).mockClear();
  // Fakes the date but leaves these timers real, so that promises and waits go on by themselves.
  // The date stands still until a test moves it, which makes the limits below exact.
  jest.useFakeTimers({ doNotFake: ['setTimeout', 'setImmediate', 'nextTick', 'queueMicrotask'] });
  network.answer = () => ({ body: { access_token: 'new', expires_in: 3600 } });
});
afterEach(() => jest.useRealTimers());

test('requests a token once and uses it until two minutes before it expires', async () => {
  // The second call finds the renewal of the first under way and waits for it, so one request
  // serves both.
  expect(await Promise.all([getGuestToken(), getGuestToken()])).toEqual(['new', 'new']);
  expect(network.sent).toMatchObject([
    {
      url: 'https://tokens.test/token',
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: 'grant_type=client_credentials&client_id=app&client_secret=secret',
    },
  ]);
  // A token of 3600 s is used for 3600 - 120 = 3480 s. At 3479 s it is still valid; one second
  // later it is not, because the comparison is strict.
  jest.setSystemTime(Date.now() + 3479_000);
  await getGuestToken();
  expect(network.sent).toHaveLength(1);
  jest.setSystemTime(Date.now() + 1000);
  await getGuestToken();
  expect(network.sent).toHaveLength(2);
});

test('`getFromCache` returns the stored token without a request, even if it has expired', async () => {
  await store('old', -3600);
  expect(await getGuestToken({ getFromCache: true })).toBe('old');
  expect(network.sent).toEqual([]);
});

test('ignores a stored token of another client id', async () => {
  await store('old', 3600);
  mockClientId = 'other';
  expect(await getGuestToken({ getFromCache: true })).toBe('');
  expect(await getGuestToken()).toBe('new');
});

const page = { headers: { 'content-type': 'text/html' }, body: '<h1>Sign in to the wifi</h1>' };

test.each([
  ['no response', network.offline, 'old', undefined],
  ['too many requests', () => ({ status: 429, body: {} }), '', undefined],
  [
    'wrong credentials',
    () => ({ status: 401, body: { error_description: 'Wrong secret' } }),
    '',
    'status: 401. Error: Wrong secret',
  ],
  [
    'a token without a lifetime',
    () => ({ body: { access_token: 'once' } }),
    'once',
    'status: 550. Error: Missing expires_in',
  ],
  [
    'a web page instead of JSON',
    () => page,
    '',
    'status: 550. Error: Received HTML response instead of JSON (content-type: text/html): ',
  ],
])('returns and reports the right thing after %s', async (_, answer, token, report) => {
  // Exactly 120 s left is no longer enough, so a request is sent, yet the old token is there to
  // fall back on when offline.
  await store('old', 120);
  network.answer = answer;
  expect(await getGuestToken()).toBe(token);
  // No row may overwrite the stored token. Without a lifetime, `once` counts as expired on
  // arrival, so it is returned but not stored.
  expect(await getProtectedItem('guest_token')).toBe('old');

  const reports = jest.mocked(logError).mock.calls.map(([error]) => (error as Error).message);
  expect(reports).toEqual(report ? [expect.stringContaining(report)] : []);
});

test('reports the beginning of an invalid response, but never a part of a token', async () => {
  const reported = () => jest.mocked(logError).mock.lastCall?.[1]?.extra?.error_response_body;
  network.answer = () => page;
  await getGuestToken();
  expect(reported()).toBe(page.body);
  // Cut off in the middle of the token, this isn't valid JSON. The name `access_token` in it makes
  // the report replace the whole text.
  network.answer = () => ({ body: '{"access_token":"eyJhbGciOi' });
  await getGuestToken();
  expect(reported()).not.toContain('eyJ');
});

test('keeps a token that arrives after its request has stopped waiting', async () => {
  // Replaces the partly real timers of `beforeEach`, because here the 15 s wait and the 16 s
  // answer must run on the fake clock.
  jest.useFakeTimers();
  network.answer = () =>
    new Promise(resolve =>
      setTimeout(resolve, 16_000, { body: { access_token: 'late', expires_in: 3600 } }),
    );
  const first = getGuestToken();
  await jest.advanceTimersByTimeAsync(15_000);
  expect(await first).toBe('');
  // The renewal goes on after its caller has given up. At 16 s its token is stored, so the next
  // call sends nothing.
  await jest.advanceTimersByTimeAsync(1000);
  expect(await getGuestToken()).toBe('late');
  expect(network.sent).toHaveLength(1);
});

test('replaces a token that our services refuse, but not one that is new', async () => {
  await store('revoked', 3600);
  const accepted = 'Bearer new';
  // Plays both services: the tokens service grants `new`, private pages refuse every token, and
  // other pages accept only `new`.
  network.answer = ({ url, headers }) => {
    if (url.includes('tokens.test')) return { body: { access_token: 'new', expires_in: 3600 } };
    const isPrivate = url.includes('private');
    return { status: isPrivate || headers.Authorization !== accepted ? 401 : 200 };
  };
  const read = async (url: string) => {
    // Counts anew for each read. The 3 below are the refused read, the token request and the
    // repeated read.
    network.sent = [];
    const { status } = await readAsGuest({ url, skipTimestamp: true });
    return [status, network.sent.length];
  };
  // The test before has left a grant time about 16 s ahead of this clock, and a token is not
  // replaced within 60 s of a grant. After 120 s that has passed, while the stored token still has
  // 3480 s left. The private page then comes right after a grant, so its refusal stands.
  jest.setSystemTime(Date.now() + 120_000);
  expect(await read('https://elsewhere.test/page')).toEqual([401, 1]);
  expect(await read('https://ours.test/page')).toEqual([200, 3]);
  expect(await read('https://ours.test/private')).toEqual([401, 1]);
});
