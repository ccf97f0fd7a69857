/*
 * Checks where people end up when they go back, enter codes, meet a broken page or reload, and
 * what they may see on the way. Pages are opened as a stack, the last one on top, on a stored
 * kiosk with a faked network. Two pages are replaced by mocks that can be made to fail. The
 * network's answer can be swapped in the middle of a test, and `loadAgain` makes the kiosk notice.
 */
import { DeviceEventEmitter, Platform } from 'react-native';

import { act, press, screen, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { currentPage as current, navigation, openPages, state } from '#test/kioskPages';
import { config, station, unlockCodes } from '#test/storedKiosk';

import { loadAgain } from '~/kit/loading/invalidate';

import type { PageName } from './pages';

let isBroken = false;
/**
 * Jest lifts `jest.mock` above the other code and lets its factories use outside variables only if
 * their names begin with `mock`. The call happens at render, so `isBroken` can change between two
 * renders.
 */
function mockPage() {
  if (isBroken) throw new Error('broken');
  return null;
}
jest.mock('../search/SearchProfile', () => ({ SearchProfile: () => mockPage() }));
jest.mock('../roll/RecentEvent', () => ({ RecentEvent: () => mockPage() }));

/**
 * The ids differ on purpose, "session 1" and "1", so that one can't pass for the other.
 */
const session = (id: string, title: string) => ({
  id: `session ${id}`,
  _embedded: { event: { id, title, start_at: '2027-01-03T16:00Z', end_at: '2027-01-03T17:00Z' } },
});
const gathering = session('1', 'Sunday Gathering');
const breakfast = session('2', 'Youth Breakfast');

/** Opens the pages one above the other, on a kiosk with a passcode or PIN. */
async function open(names: PageName[], { kiosk = config as object, sessions = [gathering] } = {}) {
  // Has to come before the pages open, since they may load as soon as they are mounted.
  answerWith(sessions);
  await openPages(names, { kiosk });
}

/**
 * Anything but a request for sessions gets the unlock codes, with 1234 as the valid one.
 */
const answerWith = (sessions: object[]) =>
  (network.answer = ({ url }) => ({
    body: url.includes('/sessions') ? { _embedded: { sessions } } : unlockCodes('1234'),
  }));

const goBack = () => act(async () => navigation.goBack());

test.each([
  ['CheckInStart', config, 'Enter your kiosk passcode'],
  ['ZedozCheckInWebview', station, 'Enter Access PIN'],
] as const)('whoever goes back from %s has to enter a code', async (start, kiosk, question) => {
  // The hub lies below the start page. The question must be absent while the start page covers it,
  // and appear once the hub is in front.
  await open(['KioskManager', start], { kiosk });
  expect(screen.queryByText(question)).toBeNull();
  await goBack();
  expect(current()).toBe('KioskManager');
  await screen.findByText(question);
});

test('while the passcode is unknown, only the set-up is open', async () => {
  network.answer = network.offline;
  await openPages(['KioskManager', 'CheckInStart']);
  await act(async () => navigation.navigate('GetStarted'));
  expect(screen.queryByText('Enter your kiosk passcode')).toBeNull();
  // The first step back leads from the set-up to the start page, the second to the hub, which asks
  // for the code.
  await act(async () => navigation.goBack());
  await goBack();
  await screen.findByText('Enter your kiosk passcode');

  const enter = async (code: string) => {
    for (const digit of code) await press(screen.getByRole('button', { name: digit }));
  };
  // The code is right, but offline there is nothing to compare it with: an error appears and the
  // hub stays shut. Once the network answers, the same digits open it.
  await enter('1234');
  await screen.findByText(/error occurred validating your passcode.*Error: 0/);
  answerWith([]);
  await enter('1234');
  await waitFor(() => expect(screen.queryByText('Enter your kiosk passcode')).toBeNull());
});

// The start page lies below, yet the hub must come up: whoever opened the passcode page wanted to
// get there.
test('without a passcode, the page that asks for it gives way', async () => {
  network.answer = network.offline;
  await openPages(['CheckInStart', 'PinScreen']);
  network.answer = () => ({ body: unlockCodes() });
  await act(() => loadAgain('kiosk-unlock-code'));
  await waitFor(() => expect(current()).toBe('KioskManager'));
});

test('the station checks its PIN itself, and gets no token', async () => {
  await open(['ZedozCheckInWebview', 'PinScreen'], { kiosk: station });
  const enter = async (answer: typeof network.answer) => {
    network.answer = answer;
    await press(screen.getByText('7'));
    await press(screen.getByRole('button', { name: 'Log in' }));
  };
  // The failed request leaves the first 7 in the field, so the next press makes it 77, the PIN in
  // the body below.
  await enter(network.offline);
  expect(current()).toBe('PinScreen');
  await enter(() => ({ status: 204 }));
  expect(current()).toBe('PinScreen');
  await screen.findByText('Wrong passcode');
  // The comparison is exact, so an additional header, such as one with a token, would fail the
  // test.
  expect(network.sent.at(-1)).toEqual({
    url: 'https://station.test/auth/pin',
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-Tov-Service': 'keld-app' },
    body: '{"pin":"77"}',
  });

  // Status 200 alone means a right PIN here; the 204 before it counted as a wrong one, though it
  // is a success in HTTP.
  await enter(() => ({ status: 200 }));
  await waitFor(() => expect(current()).toBe('KioskManager'));
});

test('a right PIN opens nothing after the page was closed, and is sent once', async () => {
  await open(['ZedozCheckInWebview', 'PinScreen'], { kiosk: station });
  let answer = (_response: object) => {};
  // Keeps the request open until the test calls `answer`, which leaves time for a second press and
  // for closing the page.
  network.answer = () => new Promise(resolve => (answer = resolve));
  await press(screen.getByRole('button', { name: 'Log in' }));
  await press(screen.getByRole('button', { name: 'Log in' }));
  expect(network.sent.filter(({ url }) => url.endsWith('/auth/pin'))).toHaveLength(1);
  await press(screen.getByRole('button', { name: 'Close' }));
  // The approval arrives after the page is gone, and must not take people to the hub.
  await act(async () => answer({ status: 200 }));
  expect(current()).toBe('ZedozCheckInWebview');
});

// Only Android has this button. The hub lies below the page, so a press that isn't caught would
// lead there and fail the test.
if (Platform.OS === 'android')
  test.each(['CheckInStart', 'ZedozCheckInWebview', 'PinScreenWithoutHeader'] as const)(
    'the back button does nothing on %s',
    async name => {
      await open(['KioskManager']);
      await act(async () => navigation.navigate(name));
      await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
      expect(current()).toBe(name);
    },
  );

test('the roll call ends when the start page comes to the front', async () => {
  await open(['CheckInStart', 'KioskManager']);
  // Set while the hub covers the start page, so that going back is what clears both.
  await act(async () => {
    state.checkIn.setIsRollCall(true);
    state.checkIn.setSelectedHousehold({ id: 'osei' } as never);
  });
  expect(state.checkIn.isRollCall).toBe(true);
  await goBack();
  expect(state.checkIn.isRollCall).toBe(false);
  expect(state.checkIn.selectedHousehold).toBeUndefined();
});

test.each([
  ['SearchProfile', 'CheckInStart'],
  ['RecentEvent', 'KioskManager'],
] as const)('"Retry" on a broken page leads from %s to %s', async (broken, next) => {
  jest.spyOn(console, 'error').mockReturnValue(); // React logs the error too
  await open([next]);
  await act(async () => state.checkIn.setEvent(gathering._embedded.event as never));
  // Broken just for the first render. It is mended before the press on "Retry", so what counts is
  // where the button leads, not whether the page fails again.
  isBroken = true;
  await act(async () => navigation.navigate(broken));
  isBroken = false;
  await press(screen.getByText('Retry'));
  await waitFor(() => expect(current()).toBe(next));
});

// Opened without a household, as after a reload, when the state in memory is gone.
test('after a reload in the middle of a check-in, people start again', async () => {
  await open(['HouseholdCheckIn']);
  await waitFor(() => expect(current()).toBe('CheckInStart'));
});

test('the choice of event sends nobody away from the page above it', async () => {
  await open(['ChooseEvent', 'CheckInUnavailable'], { sessions: [gathering, breakfast] });
  // With one session left there is nothing to choose, so the page for choosing would move on by
  // itself. It is covered here and has to wait until it is in front again; then it picks the
  // remaining event and leads to the search.
  answerWith([gathering]);
  await act(() => loadAgain('open-sessions'));
  expect(current()).toBe('CheckInUnavailable');

  await goBack();
  await waitFor(() => expect(current()).toBe('SearchProfile'));
  expect(state.checkIn.event?.title).toBe('Sunday Gathering');
});
