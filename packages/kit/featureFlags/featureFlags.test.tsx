/*
 * Runs the flag client, the provider and the background helpers against a fake fetch, with
 * AsyncStorage carrying data from one simulated run to the next. A test sets fields of the shared
 * service object, starts an app, shows a screen or a background task, and moves the fake clock
 * forward. The text on the screen then tells the state: "on" or "off", with a question mark while
 * the flags aren't ready. Start the app before changing what its requests should meet, because the
 * fake reads the service fields when a request arrives.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { Text } from 'react-native';

import { act, screen, show } from '#test';

import type { FeatureFlagClient } from './client';
import { FeatureFlagProvider, useFeatureFlag } from './FeatureFlagProvider';
import { UNLEASH_TOGGLES } from './toggles';

const toggle = UNLEASH_TOGGLES.MEDIA_SUPPRESS_PROGRESS_TRACKING;

/** A fake flag service. The feature is on for the apps in `on`. */
const service = {
  on: ['CHURCH'],
  isReachable: true,
  isBroken: false,
  /** Sent in place of the flags. */
  body: undefined as unknown,
  requests: [] as string[],
};

// The checks run in order, so an unreachable service never gets as far as failing or answering.
// Such a request stays pending even if isReachable becomes true later; only the client's own
// timeout ends it.
globalThis.fetch = (async (address: string, { headers }: { headers: Record<string, string> }) => {
  const query = new URL(address).searchParams;
  const appKey = query.get('properties[appKey]')!;
  // Recorded before any failure, so requests that fail or hang count too. An empty source leaves a
  // trailing space, as in "CHURCH ".
  service.requests.push(`${appKey} ${query.get('properties[source]')}`);
  if (!service.isReachable) await new Promise(() => {});
  if (service.isBroken) throw new Error('no connection');
  if (service.body !== undefined)
    return { ok: true, status: 200, headers: new Headers(), json: async () => service.body };
  const toggles = [{ name: toggle, enabled: service.on.includes(appKey) }];
  // The etag depends on the flags alone. Two apps for which the feature is off, such as NORTH1 and
  // SOUTH1, therefore share one, and the second gets a 304.
  const etag = JSON.stringify(toggles);
  if (headers['if-none-match'] === etag) return { ok: false, status: 304 };
  return { ok: true, status: 200, headers: new Headers({ etag }), json: async () => ({ toggles }) };
}) as unknown as typeof fetch;

/** Simulates an app restart: new modules, same storage. */
function startApp() {
  jest.resetModules();
  // Gives the new modules the storage object that the tests clear and inspect, so what one run
  // saved is there in the next.
  jest.doMock('@react-native-async-storage/async-storage', () => AsyncStorage);
  // A plain require would return the client of an earlier startApp, because the mock registered
  // below outlives the module reset.
  const client = jest.requireActual<typeof import('./client')>('./client');
  jest.doMock('./client', () => client);
  return {
    client: client.featureFlagClient,
    ...(require('./FeatureFlag') as typeof import('./FeatureFlag')),
    ...(require('./prefetchFlags') as typeof import('./prefetchFlags')),
  };
}

function Feature() {
  const { isEnabled, isReady } = useFeatureFlag(toggle);
  return <Text>{`${isEnabled ? 'on' : 'off'}${isReady ? '' : '?'}`}</Text>;
}

const showFeature = (client: FeatureFlagClient | undefined, appKey?: string) =>
  show(
    <FeatureFlagProvider unleashInstance={client} appKey={appKey} source="native-shell">
      <FeatureFlagProvider unleashInstance={client} appKey={appKey} source="bible">
        <Feature />
      </FeatureFlagProvider>
    </FeatureFlagProvider>,
  );

/**
 * The async variant lets promises settle between timers, which the client's chains of storage,
 * fetch and retry need; act applies the resulting renders.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(async () => {
  await AsyncStorage.clear();
  // Changes the object in place, since the fake fetch reads this one. The arrays are new, so no
  // test inherits entries from another.
  Object.assign(service, {
    on: ['CHURCH'],
    isReachable: true,
    isBroken: false,
    body: undefined,
    requests: [],
  });
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('without a client every feature is off, without waiting', async () => {
  await showFeature(undefined, 'CHURCH');
  expect(screen.getByText('off')).toBeTruthy();
});

test('updates an open screen when the service switches a feature', async () => {
  await showFeature(startApp().client, 'CHURCH');
  await wait(10);
  expect(screen.getByText('on')).toBeTruthy();
  expect(service.requests).toEqual(['CHURCH bible']);

  service.on = [];
  // Ten minutes is the client's refresh interval of 600 seconds, so a regular request fetches the
  // change.
  await wait(10 * 60_000);
  expect(screen.getByText('off')).toBeTruthy();
});

test('loads the features 30 seconds after a failure', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // the service's client reports the failure
  service.isReachable = false;
  await showFeature(startApp().client, 'CHURCH');
  // Just short of the 5 seconds after which the client stops making screens wait.
  await wait(4900);
  expect(screen.getByText('off?')).toBeTruthy();
  // Now at 40 seconds: the request timed out at 30, which planned a retry for 60. The wait below
  // ends at 70, past that retry.
  await wait(35_100);
  expect(screen.getByText('off')).toBeTruthy();
  service.isReachable = true;
  await wait(30_000);
  expect(screen.getByText('on')).toBeTruthy();
});

// Three of these make the client's fetch throw. A list with only null is filtered to an empty one,
// which counts as a valid answer in which the feature is off.
test.each([{}, { toggles: null }, { toggles: [null] }, null])(
  'an answer without flags, such as %j, breaks no screen',
  async body => {
    jest.spyOn(console, 'error').mockImplementation(() => {});
    service.body = body;
    await showFeature(startApp().client, 'CHURCH');
    await wait(10);
    expect(screen.getByText('off')).toBeTruthy();
    service.body = undefined;
    // The list with only null causes no error and so no retry after 30 seconds; it takes the
    // regular refresh to bring the feature back.
    await wait(10 * 60_000);
    expect(screen.getByText('on')).toBeTruthy();
  },
);

test('an early request stores only flags', async () => {
  const { prefetchFlags } = startApp();
  service.body = { toggles: { error: 'down' } };
  await expect(prefetchFlags('CHURCH', 'bible')).rejects.toThrow();
  // The session id is saved before the request. The object has no filter method, so the function
  // throws before it saves flags or the app key.
  expect(await AsyncStorage.getAllKeys()).toEqual(['unleash:repository:sessionId']);
});

test('sends at most one request every 30 seconds while the service is down', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  service.isBroken = true;
  await showFeature(startApp().client, 'CHURCH');
  // An hour holds six regular refreshes. If the client didn't clear the pending retry at each
  // error, every one of them would add a series of retries, and the count below would exceed 11.
  await wait(60 * 60_000);
  service.requests = [];
  await wait(5 * 60_000);
  expect(service.requests.length).toBeLessThanOrEqual(11); // every 30 seconds
});

test('offline it uses the flags of the last run, but only for the same app', async () => {
  startApp().client!.serve({ appKey: 'CHURCH' });
  await wait(10);

  // Unreachable, not broken: within 10 ms no failure is known, so readiness rests only on the
  // stored app key.
  service.isReachable = false;
  await showFeature(startApp().client, 'NORTH1');
  await wait(10);
  expect(screen.getByText('off?')).toBeTruthy();
  await showFeature(startApp().client, 'CHURCH');
  await wait(10);
  expect(screen.getByText('on')).toBeTruthy();
});

test('is ready after a switch to an app with the same flags (response 304)', async () => {
  const { client } = startApp();
  await showFeature(client, 'NORTH1');
  await wait(10);
  // The library emits no update for this 304, so the client has to confirm SOUTH1 itself.
  // Otherwise NORTH1 would remain the known app and the screen would keep its question mark.
  await showFeature(client, 'SOUTH1');
  await wait(10);
  expect(screen.queryByText('off?')).toBeNull();
});

test('background tasks read the flags of their own app, and screens keep theirs', async () => {
  const { client, FeatureFlag, setupUnleash } = startApp();
  await showFeature(client, 'NORTH1');
  await wait(10);
  expect(FeatureFlag.isMediaSuppressProgressTrackingActive).toBe(false);

  const ready = setupUnleash('CHURCH');
  await wait(10);
  await ready;
  expect(FeatureFlag.isMediaSuppressProgressTrackingActive).toBe(true);
  expect(screen.getByText('off')).toBeTruthy();
  await wait(10);
  // The client holds one app at a time, so it goes to CHURCH for the task and then back to the app
  // of the screen. The task names no source, hence the trailing space.
  expect(service.requests).toEqual(['NORTH1 bible', 'CHURCH ', 'NORTH1 bible']);
});

test('nobody waits for the service again after it has failed', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  startApp().client!.serve({ appKey: 'CHURCH' });
  await wait(10);
  service.isBroken = true;
  const { client, FeatureFlag, setupUnleash } = startApp();
  await showFeature(client, 'NORTH1');
  await wait(10);
  expect(screen.getByText('off')).toBeTruthy(); // the last run knew another app
  // The earlier failure makes the client ready for any app, so no time has to pass. CHURCH is also
  // the app whose flags were stored, so they apply.
  const ready = setupUnleash('CHURCH');
  await wait(0);
  await ready;
  expect(FeatureFlag.isMediaSuppressProgressTrackingActive).toBe(true);
});

test('background tasks go on when the flag service does not answer', async () => {
  service.isReachable = false;
  const { FeatureFlag, setupUnleash } = startApp();
  const ready = setupUnleash('CHURCH');
  // The request itself would run for 30 seconds, but after 5 the client counts as failed and
  // therefore ready. No app is known, so the feature is off.
  await wait(5000);
  await ready;
  expect(FeatureFlag.isMediaSuppressProgressTrackingActive).toBe(false);
});
