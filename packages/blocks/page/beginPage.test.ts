/*
 * Runs `beginPage` against a fake network and emptied storage, to check what it requests and that
 * later lookups find the answers. `beginPage` returns nothing to wait for, so the tests wait with
 * `settled` and read the sent requests through `asked`.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { AuthService } from '~/auth/AuthService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { AccountsService } from '~/service/AccountsService';
import { getCachedResponse } from '~/service/CacheService';

import { beginPage } from './beginPage';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const url = 'http://localhost:4000/feeds/api/v1/list/home';
const answers = { '/apps/GRACE': { id: 'GRACE' }, '/list/home': { blocks: [] } };

const asked = () =>
  Object.keys(answers).filter(path => network.sent.some(request => request.url.includes(path)));

const settled = () => new Promise(resolve => setTimeout(resolve, 50));

beforeEach(async () => {
  await AsyncStorage.clear();
  // The delay keeps an answer on its way long enough for a lookup to meet it.
  network.answer = async request => {
    await new Promise(resolve => setTimeout(resolve, 10));
    return { body: Object.entries(answers).find(([path]) => request.url.includes(path))?.[1] };
  };
});

test('a page that is opened for the first time finds what was asked for ahead of it', async () => {
  beginPage({ appKey: 'GRACE', url });
  await settled();
  expect(asked()).toEqual(Object.keys(answers));

  // From here on `asked` shows just the requests of the second call, which must find both answers
  // stored.
  network.sent = [];
  beginPage({ appKey: 'GRACE', url });
  await settled();
  expect(asked()).toEqual([]);
  expect(await AccountsService.getStoredApp('GRACE')).toMatchObject({ id: 'GRACE' });
  expect((await getCachedResponse({ url }))?.body).toEqual({ blocks: [] });
});

test('who looks for an answer that is on its way gets it', async () => {
  beginPage({ appKey: 'GRACE', url });
  // Awaiting a resolved promise lets other promise callbacks run, but no timers. The loop
  // therefore ends with both requests sent and neither answered.
  while (asked().length < 2) await Promise.resolve();
  expect(await AccountsService.getStoredApp('GRACE')).toMatchObject({ id: 'GRACE' });
  expect((await getCachedResponse({ url }))?.body).toEqual({ blocks: [] });
});

test('the page of a signed-in user is never asked for without their token', async () => {
  AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, 'h.e30.s');
  beginPage({ appKey: 'GRACE', url });
  await settled();
  // The app is requested with or without a token; only the feed depends on `hasTokens`.
  expect(asked()).toEqual(['/apps/GRACE']);
});
