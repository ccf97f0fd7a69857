/*
 * Tests AccountsService against a fake network. A test sets network.answer, calls the service, and
 * checks what it returns or which addresses are in network.sent. Stored copies live in
 * AsyncStorage, which is emptied before each test, so no test can lean on an app that another has
 * stored. Where a test needs the copy, it waits with untilStored() first, as the call resolves
 * before the app is stored.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { clearPersonalItems } from '~/kit/storage/clearPersonalItems';

import { AccountsService } from './AccountsService';

// The requests need no real guest token this way.
jest.mock('./guestToken', () => ({ getGuestToken: async () => 'guest' }));

const appKey = 'CHURCH';
const app = { id: appKey, title: 'Grace Church' };
/**
 * Cuts out the timestamp, which differs from run to run, together with the "?" or "&" before it.
 * The address ".../CHURCH?timestamp=17" becomes ".../CHURCH".
 */
const addressOf = ({ url }: { url: string }) => url.replace(/.timestamp=\d+/, '');

/** Waits until an app is stored, which happens in the background. */
const untilStored = () => new Promise(resolve => setTimeout(resolve, 10));

beforeEach(() => AsyncStorage.clear());

test('getApp() requests the parts in its options, and rejects when it fails', async () => {
  network.answer = () => ({ body: app });
  const options = { includeBranding: true, includeWebApp: true };
  await expect(AccountsService.getApp(appKey, options)).resolves.toEqual(app);
  await AccountsService.getApp(appKey);
  expect(network.sent.map(addressOf)).toEqual([
    'http://localhost:4000/accounts/v1/apps/CHURCH?include=branding,web-app',
    'http://localhost:4000/accounts/v1/apps/CHURCH',
  ]);

  // The next key hasn't been loaded in this test, so there is no stored copy to fall back to and
  // the failure comes through.
  network.answer = network.offline;
  await expect(AccountsService.getApp('NORTH1')).rejects.toThrow();
  // The network is still offline here, so the message shows that the empty key is refused for its
  // own sake.
  await expect(AccountsService.getApp('')).rejects.toThrow('No app key');
});

test('getApp() falls back to the stored copy, even after a sign-out, but not after a 404', async () => {
  network.answer = () => ({ body: app });
  await AccountsService.getAppWithBranding(appKey);
  await untilStored();
  // Clears what belongs to a person, as a sign-out does. The stored app has to survive it.
  await clearPersonalItems();

  const blocked = { status: 404, body: '<html>' };
  // Each of these falls back to the copy: a server error, HTML in place of JSON, a 404 with an
  // HTML body, and no connection, for which undefined stands.
  for (const answer of [{ status: 503 }, { body: '<html>' }, blocked, undefined]) {
    network.answer = answer ? () => answer : network.offline;
    await expect(AccountsService.getAppWithBranding(appKey)).resolves.toEqual(app);
  }
  // A 404 without the HTML body rejects, although the copy is still stored.
  network.answer = () => ({ status: 404 });
  await expect(AccountsService.getAppWithBranding(appKey)).rejects.toThrow('404');
});

test('getStoredApp() returns an app that was loaded with all parts', async () => {
  network.answer = () => ({ body: app });
  // Nothing is stored yet, which gives undefined and not a rejection.
  await expect(AccountsService.getStoredApp(appKey)).resolves.toBeUndefined();
  await AccountsService.getApp(appKey, {
    includeAppStoreInfo: true,
    includeBranding: true,
    includeFeatures: true,
    includeContainerAppInfo: true,
    includeWebApp: true,
  });
  await untilStored();
  await expect(AccountsService.getStoredApp(appKey)).resolves.toEqual(app);
});

test('getWholeApp() sends one request for all who ask at a start, and a new one after a failure', async () => {
  network.answer = () => ({ status: 503 });
  // This failure is the first of the two requests counted at the end. If it were kept, the calls
  // below would reject as well.
  await expect(AccountsService.getWholeApp('START')).rejects.toThrow();
  network.answer = () => ({ body: app });
  // Two calls at the same time and a third one after them share a single request, which makes two
  // with the failed one.
  await Promise.all([1, 2].map(() => AccountsService.getWholeApp('START')));
  await expect(AccountsService.getWholeApp('START')).resolves.toEqual(app);
  expect(network.sent).toHaveLength(2);
});

test('loads the member apps of a container app by page, and settings by their type', async () => {
  const membership = { id: '1', app_key: 'NORTH1', _embedded: { app: { title: 'North' } } };
  network.answer = () => ({
    body: { total: 16, _embedded: { 'container-app-memberships': [membership] } },
  });
  // The 2 is the page and the 15 its size. Of 16 members, the first page holds 15, which leaves
  // one for this page.
  await expect(AccountsService.getContainerAppMemberships('NETWORK', 2, 15)).resolves.toEqual({
    total: 16,
    memberships: [membership],
  });
  expect(addressOf(network.sent[0])).toBe(
    'http://localhost:4000/accounts/v1/container-app-memberships?filter[container_app_key]=NETWORK&page[number]=2&page[size]=15&include=app',
  );

  const config = { show_media_in_bible: true };
  network.answer = () => ({ body: { _embedded: { 'global-configs': [config] } } });
  // The name of the resource is used twice: as the end of the address, and as the key of the list
  // in `data`.
  const { data } = await AccountsService.getAll('global-configs', [['filter[app_key]', appKey]]);
  expect(data['global-configs']).toEqual([config]);
  expect(addressOf(network.sent[1])).toBe(
    'http://localhost:4000/accounts/v1/global-configs?filter[app_key]=CHURCH',
  );
});
