import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';

const mockSecrets = new Map<string, string>();
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

const claimsOf = (token: string) => JSON.parse(atob(token.split('.')[1]));
let mockIsOnline = true;
let mockRequests = 0;
jest.mock('~/service/FeedsService', () => ({
  async getUserProfile({ token }: { token: string }) {
    mockRequests++;
    return mockIsOnline ? { body: { userID: claimsOf(token).name } } : { ok: false };
  },
}));

let count = 0;
/** Every token is different, as if it had been renewed. */
const tokenOf = (sub?: string, name = sub) =>
  fakeToken({ sub, name, exp: Date.now(), count: ++count });

let { AuthService } = require('./AuthService') as typeof import('./AuthService');
let { UserInfoService } = require('./UserInfoService') as typeof import('./UserInfoService');

/** Only the storage of the device keeps its data. */
async function restart() {
  jest.resetModules();
  // otherwise iPhones clear their secrets, as after a new installation
  await require('~/kit/storage').setStoredItem('environment', 'dev');
  ({ AuthService } = require('./AuthService'));
  ({ UserInfoService } = require('./UserInfoService'));
}

async function loadUserId(appKey: string) {
  const targetProviders = [{ authproviderid: main }];
  const accessTokens = AuthService.getAccessTokens();
  return (await UserInfoService.loadUserInfo({ appKey, targetProviders, accessTokens }))?.userID;
}

beforeEach(() => {
  mockIsOnline = true;
  AuthService.clearAllTokens();
});

test('a new user gets their own record in every app, even if the last one did not sign out', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  expect([await loadUserId('NORTH'), await loadUserId('SOUTH')]).toEqual(['ann', 'ann']);
  AuthService.setAccessToken(main, null);
  AuthService.setAccessToken(main, tokenOf('ben'));
  expect([await loadUserId('NORTH'), await loadUserId('SOUTH')]).toEqual(['ben', 'ben']);
});

test('offline, returns the stored record after a restart, but only to the same user', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  await loadUserId('NORTH');
  mockIsOnline = false;
  await restart();
  AuthService.setAccessToken(main, tokenOf('ann'));
  expect(await loadUserId('NORTH')).toBe('ann');
  await restart();
  AuthService.setAccessToken(main, tokenOf('ben'));
  expect(await loadUserId('NORTH')).toBeUndefined();
});

test('never gives a user the record that was being loaded for the last one', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  const annsRecord = loadUserId('NORTH');
  AuthService.setAccessToken(main, tokenOf('ben'));
  expect(await annsRecord).toBeUndefined();
  expect(await loadUserId('NORTH')).toBe('ben');
});

test('without user ids in the tokens, the user info decides who is signed in', async () => {
  AuthService.setAccessToken(main, tokenOf(undefined, 'ann'));
  expect(await loadUserId('NORTH')).toBe('ann');
  mockIsOnline = false;
  await restart();
  await AuthService.loadSavedCredentials(main);
  const ann = AuthService.getPersonNumber();
  expect(await loadUserId('NORTH')).toBe('ann');

  // a renewal with the browser's cookie may bring the token of another user
  const { storeAccessToken } = require('./tokenStore') as typeof import('./tokenStore');
  storeAccessToken(main, tokenOf(undefined, 'ben'));
  expect(AuthService.getPersonNumber()).toBe(ann);
  mockIsOnline = true;
  const accessTokens = AuthService.getAccessTokens();
  const targetProviders = [{ authproviderid: main }];
  await UserInfoService.refreshUserInfo({ appKey: 'NORTH', targetProviders, accessTokens });
  expect(AuthService.getPersonNumber()).not.toBe(ann);
  expect(await loadUserId('NORTH')).toBe('ben');
});

test('after a renewal without a new token, the record is not requested again and again', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  UserInfoService.addListener('NORTH', 'UserInfoChanged', () => {});
  await loadUserId('NORTH');
  const requestsAfter = (change: () => void) => {
    change();
    const before = mockRequests;
    AuthService.notifyAuthorizationChanged();
    AuthService.notifyAuthorizationChanged();
    return mockRequests - before;
  };
  expect(requestsAfter(() => AuthService.setAccessToken(main, tokenOf('ann')))).toBe(1);
  expect(requestsAfter(() => {})).toBe(0);
});
