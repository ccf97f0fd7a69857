/*
 * Checks which requests `prefetchScreen` sends and that later reads use their answers instead of
 * asking again. A fake network records the requests and answers after a short delay, so tests can
 * read before, during and after an answer. The setup empties the storage and restores the guest
 * token, because both decide what is requested.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { AuthService } from '~/auth/AuthService';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { AccountsService } from '~/service/AccountsService';
import BaseService from '~/service/BaseService';
import { getCachedResponse } from '~/service/CacheService';

import { prefetchScreen } from './prefetchScreen';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`. The token is read at each call, so a test can change it.
 */
let mockGuestToken = 'guest';
jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => mockGuestToken }));

const url = 'http://localhost:4000/feeds/api/v1/list/home';
const bodies = { '/apps/GRACE': { id: 'GRACE' }, '/list/home': { blocks: [] } };

/**
 * Lists each path at most once, in the order of `bodies`. Repeated requests only show in the
 * length of `network.sent`.
 */
const requested = () =>
  Object.keys(bodies).filter(path => network.sent.some(request => request.url.includes(path)));

const allParts = {
  includeAppStoreInfo: true,
  includeBranding: true,
  includeFeatures: true,
  includeContainerAppInfo: true,
  includeWebApp: true,
};

const settled = () => new Promise(resolve => setTimeout(resolve, 50));

beforeEach(async () => {
  mockGuestToken = 'guest';
  await AsyncStorage.clear();
  // The delay of 10 ms leaves a time in which a request is sent but not answered. Other URLs get
  // an answer without a body.
  network.answer = async request => {
    await new Promise(resolve => setTimeout(resolve, 10));
    return { body: Object.entries(bodies).find(([path]) => request.url.includes(path))?.[1] };
  };
});

test('requests the app and the page once and stores the responses', async () => {
  void prefetchScreen('BlockPage', { appKey: 'GRACE', url });
  await settled();
  expect(requested()).toEqual(Object.keys(bodies));
  await waitFor(async () => expect(await AccountsService.getStoredApp('GRACE')).toBeDefined());

  // Forgets the requests but keeps the storage, so the second prefetch has to find the stored
  // responses.
  network.sent = [];
  void prefetchScreen('BlockPage', { appKey: 'GRACE', url });
  await settled();
  expect(requested()).toEqual([]);
  expect(await AccountsService.getStoredApp('GRACE')).toMatchObject({ id: 'GRACE' });
  expect((await getCachedResponse({ url }))?.body).toEqual({ blocks: [] });
});

test('a screen that starts during the prefetch gets its response', async () => {
  void prefetchScreen('BlockPage', { appKey: 'GRACE', url });
  // Goes on once both requests are sent, usually well before their answers arrive, so the reads
  // below have to wait for them.
  while (requested().length < 2) await new Promise(resolve => setTimeout(resolve, 1));
  expect(await AccountsService.getStoredApp('GRACE')).toMatchObject({ id: 'GRACE' });
  expect((await getCachedResponse({ url }))?.body).toEqual({ blocks: [] });
});

test('a screen that starts during or soon after the prefetch sends no requests of its own', async () => {
  const load = () =>
    Promise.all([
      AccountsService.getApp('GRACE', allParts).then(({ id }) => id),
      BaseService.Get({ url }).then(({ body }) => body),
    ]);
  // After 5 ms the answers are still under way; after 50 ms they have arrived.
  for (const waitMs of [5, 50]) {
    await AsyncStorage.clear();
    network.sent = [];
    void prefetchScreen('BlockPage', { appKey: 'GRACE', url });
    await new Promise(resolve => setTimeout(resolve, waitMs));
    expect(await load()).toEqual(['GRACE', { blocks: [] }]);
    await settled();
    // One request for the app and one for the page, although the prefetch and the screen both
    // asked for them.
    expect(network.sent).toHaveLength(2);
  }
  // The prefetched answers don't serve this load as well: it sends both requests again, which
  // makes 2 + 2 = 4.
  await load(); // a later reload
  expect(network.sent).toHaveLength(4);
});

test('the app loads at once without a guest token, too', async () => {
  mockGuestToken = '';
  await prefetchScreen('BlockPage', { appKey: 'GRACE' });
  expect(await AccountsService.getApp('GRACE', allParts)).toMatchObject({ id: 'GRACE' });
}, 5000); // a request that waits for itself takes 10 seconds

test('only a guest gets the answer to the request of a guest', async () => {
  // The first token equals that of the prefetch, so its answer is shared. With any other token the
  // answer could differ, so a second request is needed.
  for (const [token, requests] of [
    ['guest', 1],
    ['h.e30.s', 2],
  ] as const) {
    await AsyncStorage.clear();
    network.sent = [];
    await prefetchScreen('Events', { appKey: 'GRACE', url });
    await settled();
    await BaseService.Get({ url, token });
    expect(network.sent.filter(request => request.url.includes(url))).toHaveLength(requests);
  }
});

test('does not request the page of a signed-in user without their token', async () => {
  // With a stored token `prefetchScreen` skips the requests of the root and asks only for the app.
  AuthService.setAccessToken(QUENTERRA_AUTH_PROVIDER_ID, 'h.e30.s');
  void prefetchScreen('BlockPage', { appKey: 'GRACE', url });
  await settled();
  expect(requested()).toEqual(['/apps/GRACE']);
});
