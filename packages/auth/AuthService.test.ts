import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { addNativeListener } from '~/kit/nativeEvents';
import { setTokenData } from '~/kit/NativeHelpers';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';
import { base64EncodeURLSafe } from '~/kit/utilities/links';

import { AuthService } from './AuthService';

const mockSecrets = new Map<string, string>();
/** How long the device takes to say what it has read. */
let mockReadMs = 0;
jest.mock('~/kit/storage/secureStore', () => ({
  async getItemAsync(key: string) {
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
const [, shellSays] = jest.mocked(addNativeListener).mock.calls[0];

/** A token of a person for the app GRACE, which lives some more seconds. */
const tokenOf = (sub: string, seconds = 3600, note = '') => {
  const exp = Math.floor(Date.now() / 1000) + seconds;
  const claims = { sub, exp, note, apps: { GRACE: { roles: [] } } };
  return `h.${base64EncodeURLSafe(JSON.stringify(claims))}.s`;
};

/** Requests under way, which the test answers. */
let asked: { url: string; body?: string; answer(status: number, body?: object): Promise<void> }[] =
  [];
const settle = () => new Promise(resolve => setTimeout(resolve, 20));

beforeEach(async () => {
  for (const { answer } of asked) void answer(500); // nobody's turn comes before the last one ends
  asked = [];
  globalThis.fetch = ((url: string, { body }: { body?: string }) =>
    new Promise(resolve =>
      asked.push({
        url,
        body,
        answer(status, json = {}) {
          resolve({ ok: status < 300, status, json: async () => json });
          return settle() as Promise<void>;
        },
      }),
    )) as never;
  AuthService.clearAllTokens();
  await settle();
});

const provider = (id: string) => ({
  authproviderid: id,
  token_url: `https://a.test/auth-providers/${id}/token`,
});

async function signIn(access: string, refresh: string, ...others: string[]) {
  await setProtectedItem(`access_token_${main}`, access);
  await setProtectedItem('refresh_token', refresh);
  const targetProviders = [main, ...others].map(provider);
  const loading = AuthService.loadCredentials({ appKey: 'GRACE', targetProviders });
  await settle();
  return loading;
}

const renewals = () => asked.filter(({ url }) => url.includes('/token')).map(({ url }) => url);

test('a token with 301 seconds left is used, one with 299 is renewed first', async () => {
  await signIn(tokenOf('ann', 302), tokenOf('ann'));
  expect(renewals()).toEqual([]);

  const old = tokenOf('ann', 298);
  const loading = signIn(old, tokenOf('ann', 3600, 'first'));
  await settle();
  expect(asked[0].body).toBe(`tov_token=${AuthService.refreshToken}`);
  const next = tokenOf('ann');
  const refreshToken = tokenOf('ann', 7200);
  await asked[0].answer(200, { access_token: next, tov_token: refreshToken, token_type: 'Bearer' });
  expect((await loading)[main]).toBe(next);
  expect(await getProtectedItem(`access_token_${main}`)).toBe(next);
  const told = { authProviderId: main, accessToken: `Bearer ${next}`, refreshToken };
  expect(jest.mocked(setTokenData).mock.calls).toEqual([[told]]);
});

test('a refused renewal takes only the token of its provider, no answer takes nothing', async () => {
  await setProtectedItem('access_token_church', 'c');
  const loading = signIn(tokenOf('ann', 10), tokenOf('ann'), 'church');
  await settle();
  await asked[0].answer(500);
  expect(AuthService.quenterraAccessToken).not.toBeNull();
  await asked[1].answer(401);
  await loading;
  expect(AuthService.getAccessToken('church')).toBeNull();
  expect(AuthService.quenterraAccessToken).not.toBeNull();
});

test('screens that need the same token at once ask for it once', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  const asking = [1, 2, 3].map(() => AuthService.refreshAccessToken('church'));
  await settle();
  await asked[0].answer(200, { access_token: 'c', tov_token: tokenOf('ann', 7200) });
  expect(await Promise.all(asking)).toEqual([true, true, true]);
  expect(asked).toHaveLength(1);
});

test('a church whose own token ends first gets a new one, and nobody else is asked', async () => {
  await setProtectedItem('access_token_church', tokenOf('ann', 10));
  await setProtectedItem('access_token_other', 'a token that says nothing');
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church', 'other');
  expect(renewals()).toEqual([provider('church').token_url + '?source=app']);
});

test('tokens asked for by one who has left are dropped, and the next person gets their own', async () => {
  void signIn(tokenOf('ann', 10), tokenOf('ann'), 'church');
  await settle();
  await asked[0].answer(500);
  const ben = { token: tokenOf('ben'), refreshToken: tokenOf('ben') };
  shellSays({ appKey: 'GRACE', authProviderId: main, ...ben });
  await asked[1].answer(200, { access_token: 'hers', tov_token: tokenOf('ann', 7200) });
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben.token });
  expect(asked[2].body).toBe(`tov_token=${ben.refreshToken}`);
  await asked[2].answer(200, { access_token: 'his', tov_token: tokenOf('ben', 7200) });
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben.token, church: 'his' });
});

test('somebody who signed in in another browser tab takes the place of the last one here too', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  AuthService.setAccessToken('church', 'hers');
  const ben = tokenOf('ben');
  await signIn(ben, tokenOf('ben'));
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben });
});

test('a refusal takes nothing when another browser tab has used the refresh token first', async () => {
  const loading = signIn(tokenOf('ann', 10), tokenOf('ann'));
  await settle();
  const renewed = tokenOf('ann');
  await setProtectedItem(`access_token_${main}`, renewed);
  await asked[0].answer(401);
  expect(await loading).toEqual({ [main]: renewed });
});

test('whose tokens have all expired is signed out, and screens hear of it', async () => {
  const heard = jest.fn(AuthService.getAccessTokens);
  const stop = AuthService.addListener('AuthorizationChanged', heard);
  const old = tokenOf('ann', 10);
  await signIn(old, old);
  stop();
  expect(heard.mock.results.map(({ value }) => value)).toEqual([{ [main]: old }, {}]);
});

test('a sign-out in the shell is told at once and leaves no token of anyone', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  AuthService.setAccessToken('church', 'c');
  const heard: string[] = [];
  const stop = [
    AuthService.addListener('AuthorizationChanged', () => heard.push('changed')),
    AuthService.addListener('UserLeft', () => heard.push('left')),
  ];
  shellSays({ appKey: 'GRACE', authProviderId: main });
  expect(heard).toEqual(['left', 'changed']);
  expect(AuthService.getAccessTokens()).toEqual({});
  await settle();
  expect([...mockSecrets.keys()].filter(key => key.includes('token'))).toEqual([]);
  stop.forEach(end => end());
});

test('signing out needs no answer, and tells the service whose token it was', async () => {
  const token = tokenOf('ann');
  await signIn(token, tokenOf('ann'));
  await setStoredItem('last_add_phone_prompt_date', 'x');
  void AuthService.logout();
  expect(AuthService.quenterraAccessToken).toBeNull();
  await settle();
  expect(asked[0].url).toBe(`${getEnvironment().euaService}/logout`);
  expect(await getStoredItem('last_add_phone_prompt_date')).toBeNull();
});

test('one who signs out while the device is still read does not come back', async () => {
  await setProtectedItem(`access_token_${main}`, tokenOf('ann'));
  const loading = AuthService.loadCredentials({
    appKey: 'GRACE',
    targetProviders: [provider(main)],
  });
  AuthService.clearAllTokens();
  await loading;
  expect(AuthService.quenterraAccessToken).toBeNull();
});

test('tokens that an earlier version left are found', async () => {
  const token = tokenOf('ann');
  await setStoredItem('refresh_token_endpoint', provider(main).token_url);
  await setStoredItem('access_token', `Bearer ${token}`);
  await AuthService.loadCredentials({ appKey: 'GRACE', targetProviders: [provider(main)] });
  expect(AuthService.quenterraAccessToken).toBe(token);
  expect(await getStoredItem('access_token')).toBeNull();
});

test('whoever is followed by somebody else leaves no token, also where the next one can not be had yet', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'), 'church');
  AuthService.setAccessToken('church', 'c');
  const ben = { token: tokenOf('ben'), refreshToken: tokenOf('ben') };
  shellSays({ appKey: 'GRACE', authProviderId: main, ...ben });
  await settle();
  await asked[0].answer(500);
  expect(AuthService.getAccessTokens()).toEqual({ [main]: ben.token });
  expect(await getProtectedItem('access_token_church')).toBeNull();
  expect(await getProtectedItem(`access_token_${main}`)).toBe(ben.token);
});

test('a token that the shell renews meanwhile does not cost the answer to a renewal', async () => {
  void signIn(tokenOf('ann', 10), tokenOf('ann'));
  await settle();
  AuthService.setAccessToken(main, tokenOf('ann', 20));
  const next = tokenOf('ann', 7200);
  await asked[0].answer(200, { access_token: tokenOf('ann'), tov_token: next });
  expect(AuthService.refreshToken).toBe(next);
});

test('what a slow device still tells does not undo a renewal', async () => {
  const old = tokenOf('ann', 10);
  void signIn(old, tokenOf('ann'), 'church');
  await settle();
  mockReadMs = 10;
  const loading = AuthService.loadSavedCredentials(main);
  await new Promise(resolve => setTimeout(resolve, 1));
  const next = { access_token: tokenOf('ann'), tov_token: tokenOf('ann', 7200) };
  await asked[0].answer(200, next);
  await loading;
  mockReadMs = 0;
  expect(AuthService.refreshToken).toBe(next.tov_token);
  expect(AuthService.quenterraAccessToken).toBe(next.access_token);
});

test('the token with which a root was started brings nobody back who has signed out', async () => {
  const start = { appKey: 'GRACE', targetProviders: [provider(main)], tovToken: tokenOf('ann') };
  void AuthService.loadCredentials(start);
  await settle();
  await asked[0].answer(200, { access_token: tokenOf('ann'), tov_token: tokenOf('ann', 7200) });
  expect(AuthService.quenterraAccessToken).not.toBeNull();
  AuthService.clearAllTokens();
  await AuthService.loadCredentials(start);
  expect(AuthService.refreshToken).toBeNull();
});

test('every user who signs in has another number, which a renewed token keeps', () => {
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
  expect(new Set([0, ann, ben, benAgain]).size).toBe(4);
});

test('after a renewal that had nothing to ask, the next one still runs', async () => {
  await signIn(tokenOf('ann'), tokenOf('ann'));
  await AuthService.refreshAccessTokens('GRACE', ['a provider without an address']);
  AuthService.setAccessToken(main, tokenOf('ann', 10));
  void AuthService.refreshAccessTokens('GRACE', [main]);
  await settle();
  expect(renewals()).toHaveLength(1);
  await asked[0].answer(500);
});
