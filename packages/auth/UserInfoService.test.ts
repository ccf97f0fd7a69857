import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { base64EncodeURLSafe } from '~/kit/utilities/links';

const mockSecrets = new Map<string, string>();
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

const claimsOf = (token: string) => JSON.parse(atob(token.split('.')[1]));
let mockIsOnline = true;
jest.mock('~/service/FeedsService', () => ({
  getUserProfile: async ({ token }: { token: string }) =>
    mockIsOnline ? { body: { userID: claimsOf(token).sub } } : { ok: false },
}));

let count = 0;
/** Each one differs, as renewed tokens do. */
const tokenOf = (sub: string) =>
  `h.${base64EncodeURLSafe(JSON.stringify({ sub, exp: Date.now(), count: ++count }))}.s`;

let { AuthService } = require('./AuthService') as typeof import('./AuthService');
let { UserInfoService } = require('./UserInfoService') as typeof import('./UserInfoService');

/** Only the device remembers what was before. */
function startAnew() {
  jest.resetModules();
  ({ AuthService } = require('./AuthService'));
  ({ UserInfoService } = require('./UserInfoService'));
}

async function whoIsIn(appKey: string) {
  const targetProviders = [{ authproviderid: main }];
  const accessTokens = AuthService.getAccessTokens();
  return (await UserInfoService.loadUserInfo({ appKey, targetProviders, accessTokens }))?.userID;
}

beforeEach(() => {
  mockIsOnline = true;
  AuthService.clearAllTokens();
});

test('whoever follows somebody whose sign-in ended by itself reads nothing of them in any app', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  expect([await whoIsIn('NORTH'), await whoIsIn('SOUTH')]).toEqual(['ann', 'ann']);
  AuthService.setAccessToken(main, null);
  AuthService.setAccessToken(main, tokenOf('ben'));
  expect([await whoIsIn('NORTH'), await whoIsIn('SOUTH')]).toEqual(['ben', 'ben']);
});

test('offline the device knows its user under a renewed token, and nobody else', async () => {
  AuthService.setAccessToken(main, tokenOf('ann'));
  await whoIsIn('NORTH');
  mockIsOnline = false;
  startAnew();
  AuthService.setAccessToken(main, tokenOf('ann'));
  expect(await whoIsIn('NORTH')).toBe('ann');
  startAnew();
  AuthService.setAccessToken(main, tokenOf('ben'));
  expect(await whoIsIn('NORTH')).toBeUndefined();
});
