/*
 * Checks which stored items outlive a change of user. The cases come from the storedKeys table, so
 * a new line there is covered without a change here. Each key is filled with 'old', someone signs
 * out or in, and the keys that still hold 'old' are compared with those of the device. Removal
 * runs in the background, so the tests let it settle before they read.
 */
import '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { QUENTERRA_AUTH_PROVIDER_ID as main } from '~/kit/authProviders';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { getProtectedItem, setProtectedItem } from '~/kit/storage/protectedStorage';
import { storedKeys } from '~/kit/storage/storedKeys';

import { AuthService } from './AuthService';

/**
 * Jest lifts jest.mock above the other code, and lets its factory use an outer variable only if
 * the name starts with "mock".
 */
const mockSecrets = new Map<string, string>();
jest.mock('~/kit/storage/secureStore', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, value: string) => void mockSecrets.set(key, value),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));

interface Storage {
  get(key: string): Promise<string | null>;
  set(key: string, text: string): Promise<void>;
}
const plain: Storage = { get: getStoredItem, set: setStoredItem };
const secure: Storage = { get: getProtectedItem, set: setProtectedItem };

/**
 * Turns each pattern into one concrete key: 'a:*' becomes 'a:x', and a key without an asterisk
 * stays as it is.
 */
const itemsOf = (keys: Record<string, 'device' | 'person'>, storage: Storage) =>
  Object.entries(keys).map(([pattern, owner]) => ({
    key: pattern.replace('*', 'x'),
    owner,
    storage,
  }));

/** One item for each line in the table of stored keys. */
const items = [
  ...itemsOf(storedKeys.plain, plain),
  ...itemsOf(storedKeys.protected, secure),
  // except this one, which a sign-out writes and a sign-in removes
].filter(({ key }) => key !== 'unheard_sign_out');

const deviceKeys = items.filter(({ owner }) => owner === 'device').map(({ key }) => key);

/**
 * The result keeps the order of `items`, as deviceKeys does, so the two lists can be compared with
 * toEqual.
 */
async function findOldKeys() {
  const texts = await Promise.all(items.map(({ key, storage }) => storage.get(key)));
  return items.filter((_, index) => texts[index] === 'old').map(({ key }) => key);
}

const settle = () => new Promise(resolve => setTimeout(resolve, 20));

const tokenOf = (sub: string) => fakeToken({ sub });

function signIn(sub: string) {
  AuthService.setAccessToken(main, tokenOf(sub));
  AuthService.refreshToken = tokenOf(sub);
}

beforeEach(async () => {
  // Waiting after this keeps a late removal from deleting what the next test stores.
  AuthService.clearAllTokens();
  await settle();
});

test.each([
  ['the user signs out', () => AuthService.logout()],
  ['the shell signs the user out', () => AuthService.clearAllTokens()],
  ['another user signs in', () => signIn('ben')],
])('when %s, only items that belong to the device stay', async (_, leave) => {
  signIn('ann');
  await Promise.all(items.map(({ key, storage }) => storage.set(key, 'old')));
  void leave();
  await settle();
  expect(await findOldKeys()).toEqual(deviceKeys);
});

test('a sign-in before the stored tokens are read removes the items of the last user', async () => {
  await Promise.all(items.map(({ key, storage }) => storage.set(key, 'old')));
  // Ann's token is only put into the storage, not passed to AuthService, so the service has to
  // find out from there that Ben is someone else.
  await setProtectedItem(`access_token_${main}`, tokenOf('ann'));
  signIn('ben');
  await settle();
  expect(await findOldKeys()).toEqual(deviceKeys);
  expect(await getProtectedItem(`access_token_${main}`)).toBe(tokenOf('ben'));
});

test('at a start, the items of a user stay, in whatever order the shell passes the tokens', async () => {
  await setProtectedItem(`access_token_${main}`, tokenOf('ann'));
  await setStoredItem('downloader:home', 'old');
  // The token of the other provider comes before the main one. Taking that for a change of user
  // would remove Ann's items.
  AuthService.setAccessToken('church', tokenOf('ann'));
  AuthService.setAccessToken(main, tokenOf('ann'));
  await settle();
  expect(await getStoredItem('downloader:home')).toBe('old');
});
