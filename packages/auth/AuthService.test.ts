/*
 * Runs the real `AuthService` on replaced secure storage, native events and network, to check how
 * tokens are loaded, renewed, replaced and removed. A request stays open until the test calls its
 * `respond`, so a sign-out, another user or a write by another browser tab can be placed exactly
 * between request and response. `signIn` prepares the stored tokens and loads them, and
 * `sendFromShell` delivers an event as the native shell would. Tests share the one service, so
 * each starts by ending open requests and clearing all tokens.
 */
import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { getEnvironment, platformDomains } from '~/kit/environment';
import { addNativeListener } from '~/kit/nativeEvents';
import { setTokenData } from '~/kit/NativeHelpers';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';

import { AuthService } from './AuthService';

const mockSecrets = new Map<string, string>();
/** How long the device takes to read an item. */
let mockReadMs = 0;
jest.mock('~/kit/storage/secureStore', () => ({
  async getItemAsync(key: string) {
    // The value is taken before the delay, so a slow read returns the old item even if a new one
    // is written meanwhile.
    const value = mockSecrets.get(key) ?? null;
    if (mockReadMs) await new Promise(resolve => setTimeout(resolve, mockReadMs));
    return value;
  },
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  setTokenData: jest.fn(),
}));
jest.mock('~/kit/nativeEvents', () => ({ addNativeListener: jest.fn(() => () => {}) }));
/**
 * The service registers its listener while it is imported, so the first recorded call already
 * holds it as the second argument.
 */
const [, sendFromShell] = jest.mocked(addNativeListener).mock.calls[0];

/** A user's token for the app GRACE, which expires after this number of seconds. */
const tokenOf = (sub: string | undefined, seconds = 3600, note = '') => {
  // `exp` counts seconds. `note` tells apart two tokens of one user that are made within the same
  // second and would otherwise have equal claims.
  const exp = Math.floor(Date.now() / 1000) + seconds;
  const claims = { sub, exp, note, apps: { GRACE: { roles: [] } } };
  return fakeToken(claims);
};

/** All requests, oldest first. A test responds to them in any order. */
let requests: {
  url: string;
  body?: string;
  respond(status: number, body?: object | string): Promise<void>;
}[] = [];
/**
 * Gives the service time to finish its chained promises and storage calls. It has to stay longer
 * than `mockReadMs`.
 */
const settle = () => new Promise(resolve => setTimeout(resolve, 20));

// Answers what the last test left open, then clears the tokens, and waits for both to take effect
// before the next test begins.
beforeEach(async () => {
  // a token request waits until the last one has ended
  for (const { respond } of requests) void respond(500);
  requests = [];
  globalThis.fetch = ((url: string, { body }: { body?: string }) =>
    new Promise(resolve =>
      requests.push({
        url,
        body,
        respond(status, body = {}) {
          // A string is sent as it stands, so `json()` rejects for a page of HTML, as it would for
          // a real response.
          const text = typeof body === 'string' ? body : JSON.stringify(body);
          const json = async () => JSON.parse(text);
          resolve({ ok: status < 300, status, text: async () => text, json });
          // Awaiting `respond` therefore also waits until the service has handled the response.
          return settle() as Promise<void>;
        },
      }),
    )) as never;
  AuthService.clearAllTokens();
  await settle();
});

/**
 * The URL is on a platform domain, because the service sends the refresh token nowhere else.
 */
const provider = (id: string) => ({
  authproviderid: id,
  token_url: `https://${platformDomains[0]}/auth-providers/${id}/token`,
});

/**
 * Stores the tokens as an earlier session would have, and loads them. Awaiting the result also
 * waits for the load, since an async function adopts the promise it returns. If a renewal is
 * needed, a test must keep the promise and answer the request first, or it would wait for ever.
 */
async function signIn(access: string, refresh: string, ...others: string[]) {
  await setProtectedItem(`access_token_${main}`, access);
  await setProtectedItem('refresh_token', refresh);
  const targetProviders = [main, ...others].map(provider);
  const loading = AuthService.loadCredentials({ appKey: 'GRACE', targetProviders });
  await settle();
  return loading;
}

/**
 * Leaves out other requests, such as the one for the logout.
 */
const renewals = () => requests.filter(({ url }) => url.includes('/token')).map(({ url }) => url);

test('loadCredentials() renews a token that expires in less than five minutes', async () => {
  // The limit is 300 seconds. 302 lies just above it, with two seconds to spare for a slow test
  // run, and 298 just below.
  await signIn(tokenOf('ann', 302), tokenOf('ann'));
  expect(renewals()).toEqual([]);

  const old = tokenOf('ann', 298);
  const loading = signIn(old, tokenOf('ann', 3600, 'first'));
  await settle();
  expect(requests[0].body).toBe(`tov_token=${AuthService.refreshToken}`);
  const next = tokenOf('ann');
  const refreshToken = tokenOf('ann', 7200);
  await requests[0].respond(200, {
    access_token: next,
    tov_token: refreshToken,
    token_type: 'Bearer',
  });
  expect((await loading)[main]).toBe(next);
  expect(await getProtectedItem(`access_token_${main}`)).toBe(next);
  // The shell gets the access token with its `Bearer` prefix, while the storage above holds it
  // without one.
  const tokenData = { authProviderId: main, accessToken: `Bearer ${next}`, refreshToken };
  expect(jest.mocked(setTokenData).mock.calls).toEqual([[tokenData]]);
});

test.each([
  ['a server error', 500, {}],
  ['a response without tokens', 200, {}],
  ["a network's own page", 401, '<html>Blocked by your school</html>'],
  ["a gateway's own words", 403, 'access denied'],
])('removes a token only if its provider refuses to renew it, not after %s', async (...row) => {
  // The first request is for the main token and gets the answer of the row. The second is for
  // `church` and gets a real refusal. Only the `church` token may disappear, which shows that a
  // status of 401 or 403 alone is not enough.
  const [, status, body] = row;
  await setProtectedItem('access_token_church', 'c');
  const loading = signIn(tokenOf('ann', 10), tokenOf('ann'), 'church');
  await settle();
  await requests[0].respond(status, body);
  expect(AuthService.quenterraAccessToken).not.toBeNull();
  await requests[1].respond(401, 'Invalid token');
  await loading;
  expect(AuthService.getAccessToken('church')).toBeNull();
  expect(AuthService.quenterraAccessToken).not.toBeNull();
});

test('several renewals of the same token at once send only one request', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  // The three calls start before any response, so they have to share one request, and each gets
  // its result.
  const asking = [1, 2, 3].map(() => AuthService.refreshAccessToken('church'));
  await settle();
  await requests[0].respond(200, { access_token: 'c', tov_token: tokenOf('ann', 7200) });
  expect(await Promise.all(asking)).toEqual([true, true, true]);
  expect(requests).toHaveLength(1);
});

test('if the main token is valid, renews only the tokens that have expired', async () => {
  await setProtectedItem('access_token_church', tokenOf('ann', 10));
  // No expiry can be read from this token, so it doesn't count as expired.
  await setProtectedItem('access_token_other', 'a token without claims');
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church', 'other');
  expect(renewals()).toEqual([provider('church').token_url + '?source=app']);
});

test('ignores a token that was requested for the last user, and requests one for the new user', async () => {
  void signIn(tokenOf('ann', 10), tokenOf('ann'), 'church');
  await settle();
  await requests[0].respond(500);
  const ben = { token: tokenOf('ben'), refreshToken: tokenOf('ben') };
  // Ben arrives while the request for Ann's `church` token is still open.
  sendFromShell({ appKey: 'GRACE', authProviderId: main, ...ben });
  // Ann's late response must not give Ben her token. Its end lets the request for Ben start, with
  // his own refresh token.
  await requests[1].respond(200, { access_token: 'hers', tov_token: tokenOf('ann', 7200) });
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben.token });
  expect(requests[2].body).toBe(`tov_token=${ben.refreshToken}`);
  await requests[2].respond(200, { access_token: 'his', tov_token: tokenOf('ben', 7200) });
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben.token, church: 'his' });
});

test('a sign-in in another browser tab replaces the user in this one', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  AuthService.setAccessToken('church', 'hers');
  const ben = tokenOf('ben');
  // Writes Ben's tokens to the shared storage, as the other tab would. Loading them has to drop
  // Ann's `church` token as well.
  await signIn(ben, tokenOf('ben'));
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben });
});

test('a refused renewal removes nothing if another browser tab has renewed the token', async () => {
  const loading = signIn(tokenOf('ann', 10), tokenOf('ann'));
  await settle();
  const renewed = tokenOf('ann');
  // The other tab stores its token while this one still waits. After the refusal the service has
  // to use the stored token instead of signing the user out.
  await setProtectedItem(`access_token_${main}`, renewed);
  await requests[0].respond(401);
  expect(await loading).toEqual({ [main]: renewed });
});

test('signs the user out when all tokens have expired, and notifies listeners', async () => {
  // The mock returns the tokens at the moment of each call, so its results show what a listener
  // could read then.
  const listener = jest.fn(AuthService.getAccessTokens);
  const stop = AuthService.addListener('AuthorizationChanged', listener);
  const old = tokenOf('ann', 10);
  // The refresh token is as old as the access token, so nothing is left to renew with. No response
  // is given here: the load has to end without one.
  await signIn(old, old);
  stop();
  expect(listener.mock.results.map(({ value }) => value)).toEqual([{ [main]: old }, {}]);
});

test('a sign-out in the shell removes all tokens, and notifies listeners at once', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  AuthService.setAccessToken('church', 'c');
  const events: string[] = [];
  const stop = [
    AuthService.addListener('AuthorizationChanged', () => events.push('changed')),
    AuthService.addListener('UserLeft', () => events.push('left')),
  ];
  // An event without a token means a sign-out.
  sendFromShell({ appKey: 'GRACE', authProviderId: main });
  // Checked without waiting: listeners hear that the user has left before they hear of the change.
  expect(events).toEqual(['left', 'changed']);
  expect(AuthService.getAccessTokens()).toEqual({});
  await settle();
  expect([...mockSecrets.keys()].filter(key => key.includes('token'))).toEqual([]);
  stop.forEach(end => end());
});

test('logout() signs the user out before the service has responded', async () => {
  const token = tokenOf('ann');
  await signIn(token, tokenOf('ann'));
  await setStoredItem('last_add_phone_prompt_date', 'x');
  // Not awaited, because the next line checks the state before the service can have answered.
  void AuthService.logout();
  expect(AuthService.quenterraAccessToken).toBeNull();
  await settle();
  expect(requests[0].url).toBe(`${getEnvironment().euaService}/logout`);
  expect(await getStoredItem('last_add_phone_prompt_date')).toBeNull();
});

test('a sign-out while the stored tokens are being read removes them too', async () => {
  await setProtectedItem(`access_token_${main}`, tokenOf('ann'));
  const loading = AuthService.loadCredentials({
    appKey: 'GRACE',
    targetProviders: [provider(main)],
  });
  // Runs while the reads have begun but not ended. What they return must not bring the user back.
  AuthService.clearAllTokens();
  await loading;
  expect(AuthService.quenterraAccessToken).toBeNull();
});

test('reads the tokens that an earlier version has stored', async () => {
  const token = tokenOf('ann');
  // These older keys contain no provider id, and the token has a `Bearer` prefix. Loading strips
  // the prefix and deletes the old item.
  await setStoredItem('refresh_token_endpoint', provider(main).token_url);
  await setStoredItem('access_token', `Bearer ${token}`);
  await AuthService.loadCredentials({ appKey: 'GRACE', targetProviders: [provider(main)] });
  expect(AuthService.quenterraAccessToken).toBe(token);
  expect(await getStoredItem('access_token')).toBeNull();
});

test('another sign-in removes all tokens of the last user, even if a renewal fails', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  AuthService.setAccessToken('church', 'c');
  const ben = { token: tokenOf('ben'), refreshToken: tokenOf('ben') };
  sendFromShell({ appKey: 'GRACE', authProviderId: main, ...ben });
  await settle();
  // The renewal for Ben fails, yet Ann's `church` token must be gone from memory and from the
  // device.
  await requests[0].respond(500);
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben.token });
  expect(await getProtectedItem('access_token_church')).toBeNull();
  expect(await getProtectedItem(`access_token_${main}`)).toBe(ben.token);
});

test('uses the response to a renewal even if the shell has sent a new token meanwhile', async () => {
  void signIn(tokenOf('ann', 10), tokenOf('ann'));
  await settle();
  // It belongs to the same user but differs from the token that the request began with. The
  // response must still count, or its new refresh token would be lost.
  AuthService.setAccessToken(main, tokenOf('ann', 20));
  const next = tokenOf('ann', 7200);
  await requests[0].respond(200, { access_token: tokenOf('ann'), tov_token: next });
  expect(AuthService.refreshToken).toBe(next);
});

test('the response to a renewal counts if the shell sets the first access token meanwhile', async () => {
  AuthService.refreshToken = tokenOf('ann', 9999);
  AuthService.setRefreshTokenEndpoint(main, provider(main).token_url);
  const renewal = AuthService.refreshAccessToken(main);
  await settle();
  // There was no access token before, so this could look like a new sign-in that makes the
  // response worthless.
  AuthService.setAccessToken(main, tokenOf('ann'));
  const next = {
    access_token: tokenOf('ann', 3600, 'renewed'),
    tov_token: tokenOf('ann', 9999, 'next'),
  };
  await requests[0].respond(200, next);
  expect(await renewal).toBe(true);
  expect(AuthService.refreshToken).toBe(next.tov_token);
  expect(AuthService.getAccessToken(main)).toBe(next.access_token);
});

test('tokens that are read slowly from the device do not replace renewed ones', async () => {
  const old = tokenOf('ann', 10);
  void signIn(old, tokenOf('ann'), 'church');
  await settle();
  mockReadMs = 10;
  const loading = AuthService.loadSavedCredentials(main);
  // Lets the slow read pick up the old token before the renewal stores the new one.
  await new Promise(resolve => setTimeout(resolve, 1));
  const next = { access_token: tokenOf('ann'), tov_token: tokenOf('ann', 7200) };
  await requests[0].respond(200, next);
  await loading;
  // Later tests need fast reads again.
  mockReadMs = 0;
  expect(AuthService.refreshToken).toBe(next.tov_token);
  expect(AuthService.quenterraAccessToken).toBe(next.access_token);
});

test('after a sign-out, the launch token of a root does not sign the user in again', async () => {
  const start = { appKey: 'GRACE', targetProviders: [provider(main)], tovToken: tokenOf('ann') };
  void AuthService.loadCredentials(start);
  await settle();
  await requests[0].respond(200, { access_token: tokenOf('ann'), tov_token: tokenOf('ann', 7200) });
  expect(AuthService.quenterraAccessToken).not.toBeNull();
  AuthService.clearAllTokens();
  // The root still has the same launch token, as when it renders again. A token used before the
  // sign-out must not be used a second time.
  await AuthService.loadCredentials(start);
  expect(AuthService.refreshToken).toBeNull();
});

test('getPersonNumber() is different for each sign-in, and a renewed token does not change it', () => {
  const tokens = [
    null,
    tokenOf('ann'),
    tokenOf('ann', 3600, 'renewed'),
    tokenOf('ben'),
    null,
    tokenOf('ben'),
  ];
  const [nobody, ann, renewed, ben, nobodyAgain, benAgain] = tokens.map(token => {
    AuthService.setAccessToken(main, token);
    return AuthService.getPersonNumber();
  });
  expect([nobody, nobodyAgain]).toEqual([0, 0]);
  expect(renewed).toBe(ann);
  // If Ann has 1 and Ben 2, his second sign-in needs another number such as 3. Together with 0
  // that makes four.
  expect(new Set([0, ann, ben, benAgain]).size).toBe(4);
});

test('a renewal without a token URL does not block the next one', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'));
  // This provider has no token URL, so the renewal ends without a request. If it stayed registered
  // as running, the one below would wait for it and send nothing.
  await AuthService.refreshAccessTokens('GRACE', ['a provider without an address']);
  AuthService.setAccessToken(main, tokenOf('ann', 10));
  void AuthService.refreshAccessTokens('GRACE', [main]);
  await settle();
  expect(renewals()).toHaveLength(1);
  await requests[0].respond(500);
});

test('if tokens contain no user id, only a renewed one keeps the user', async () => {
  const person = () => AuthService.getPersonNumber();
  const anonymous = (note: string, seconds?: number) => tokenOf(undefined, seconds, note);
  void signIn(anonymous('first', 10), tokenOf('ann'));
  await settle();
  const ann = person();
  const renewed = { access_token: anonymous('renewed'), tov_token: tokenOf('ann', 7200) };
  await requests[0].respond(200, renewed);
  expect(AuthService.quenterraAccessToken).toBe(renewed.access_token);
  expect(person()).toBe(ann);

  // another browser tab renews the token: it keeps the id of the sign-in
  await setProtectedItem(`access_token_${main}`, anonymous('in another tab'));
  await AuthService.loadSavedCredentials(main);
  expect(person()).toBe(ann);

  // somebody else signs in there, and then in this tab
  await setProtectedItem('sign_in_id', 'of Ben');
  await setProtectedItem(`access_token_${main}`, anonymous('of Ben'));
  await AuthService.loadSavedCredentials(main);
  const ben = person();
  // A token set directly, with neither a user id nor a renewal behind it, counts as a new person.
  AuthService.setAccessToken(main, anonymous('of Cleo'));
  expect(new Set([ann, ben, person()]).size).toBe(3);
});

test('the refresh token goes only to the platform, and the user stays signed in', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'));
  AuthService.setAccessToken('church', 'c');
  // The second host begins with a platform domain but belongs to another one, so comparing only
  // the beginning would accept it.
  for (const host of ['elsewhere.test', `${platformDomains[0]}.elsewhere.test`]) {
    AuthService.setRefreshTokenEndpoint('church', `https://${host}/auth-providers/church/token`);
    // `undefined` means that no renewal took place. It is not a refusal, so the `church` token
    // stays.
    expect(await AuthService.refreshAccessToken('church')).toBeUndefined();
  }
  expect(requests).toEqual([]);
  expect(AuthService.getAccessToken('church')).toBe('c');
});

test('a container app, which has no app key here, keeps and renews the token', async () => {
  // The provider has no `token_url` here. The address comes from the shell's event, and is stored
  // so that later renewals can find it.
  const targetProviders = [{ authproviderid: main }];
  const token = tokenOf('ann');
  const refreshTokenUrl = provider(main).token_url;
  sendFromShell({ appKey: 'NETWORK', authProviderId: main, token, refreshTokenUrl });
  await AuthService.loadCredentials({ targetProviders });
  expect([AuthService.quenterraAccessToken, requests]).toEqual([token, []]);
  expect(await getStoredItem(`refresh_token_endpoint_${main}`)).toBe(refreshTokenUrl);

  // Now the token is below the five-minute limit, so the next load has to renew it, also without
  // an app key.
  AuthService.setAccessToken(main, tokenOf('ann', 10));
  AuthService.refreshToken = tokenOf('ann');
  void AuthService.loadCredentials({ targetProviders });
  await settle();
  await requests[0].respond(200, { access_token: token, tov_token: tokenOf('ann', 7200) });
  expect(AuthService.quenterraAccessToken).toBe(token);
});

test('a token that the shell has sent is renewed after it has expired', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'));
  // Its expiry differs from that of the refresh token used to sign in, so the request body shows
  // which of the two was sent.
  const refreshToken = tokenOf('ann', 7200);
  sendFromShell({ appKey: 'GRACE', authProviderId: main, token: tokenOf('ann', 10), refreshToken });
  void AuthService.refreshAccessTokens('GRACE', [main]);
  await settle();
  expect(requests.map(({ body }) => body)).toEqual([`tov_token=${refreshToken}`]);
});
