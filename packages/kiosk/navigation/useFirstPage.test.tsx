/*
 * Runs the hook for the first page inside the real context provider, with a stored kiosk and a
 * fake network. Each test stores a kiosk, sets the answer of the network, lets the fake clock run
 * and then compares the page and the lock.
 */
import { act, renderHook } from '#test';

import { network } from '#test/fakeNetwork';
import { config, hour, station, storeKiosk, unlockCodes } from '#test/storedKiosk';

import { KioskContextProvider, useKioskContext } from '../KioskContext';
import { useFirstPage } from './useFirstPage';

/**
 * The async variant also lets promises settle between the timers, and act applies the state
 * updates that follow.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function start() {
  // Both hooks read the same provider, so one result shows the page together with the lock that
  // belongs to it.
  const useStart = () => ({ page: useFirstPage(), isLocked: useKioskContext().isLocked });
  const { result } = await renderHook(useStart, { wrapper: KioskContextProvider });
  await wait(5000); // three attempts to renew a token
  return result;
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a new kiosk starts with its set-up', async () => {
  expect((await start()).current.page).toBe('GetStarted');
});

test('a kiosk with a passcode asks for it, and closes the pages of the staff', async () => {
  await storeKiosk(config);
  network.answer = () => ({ body: unlockCodes('1234') });
  expect((await start()).current).toEqual({ page: 'PinScreenWithoutHeader', isLocked: true });
});

// The second kiosk isn't of the type that has unlock codes to wait for, so its page is decided
// without asking for them: no request is expected.
test.each([
  ['without a passcode', config, 1],
  ['of the church-management system', station, 0],
])('a kiosk %s opens the hub', async (_, kiosk, requests) => {
  await storeKiosk(kiosk);
  network.answer = () => ({ body: unlockCodes() });
  expect((await start()).current).toEqual({ page: 'KioskManager', isLocked: false });
  const sent = network.sent.filter(({ url }) => url.includes('/unlock-codes'));
  expect(sent.length).toBe(requests);
});

// The first token is valid for two more hours, but the unlock codes can't be loaded. The second
// one ended an hour ago and can't be renewed. Both lead to a page of the set-up, which the hook
// may still replace.
test.each([
  ['passcode', 'GetStarted', 2 * hour],
  ['new token', 'FindAndScan', -hour],
])('a kiosk that gets no %s during an outage starts when it is over', async (_, page, endsIn) => {
  await storeKiosk(config, endsIn);
  network.answer = network.offline;
  const kiosk = await start();
  expect(kiosk.current).toEqual({ page, isLocked: true });

  // Must be computed from the fake clock, because the token has to be valid at the time that the
  // code under test sees.
  const access_token_expires_at = new Date(Date.now() + 2 * hour).toISOString();
  const token = { access_token: 'new', refresh_token: 'next', access_token_expires_at };
  network.answer = ({ url }) => ({ body: url.endsWith('/token') ? token : unlockCodes('1234') });
  // Nothing is rendered again or pressed here: the kiosk has to recover by itself within this
  // time.
  await wait(61_000);
  expect(kiosk.current.page).toBe('PinScreenWithoutHeader');
});
