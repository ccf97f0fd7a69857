import { DeviceEventEmitter, Platform } from 'react-native';

import { act, press, screen, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { currentPage as current, navigation, openPages, state } from '#test/kioskPages';
import { config, station, unlockCodes } from '#test/storedKiosk';

import { loadAgain } from '~/kit/loading/invalidate';

import type { PageName } from './pages';

const session = (id: string, title: string) => ({
  id: `session ${id}`,
  _embedded: { event: { id, title, start_at: '2027-01-03T16:00Z', end_at: '2027-01-03T17:00Z' } },
});
const gathering = session('1', 'Sunday Gathering');
const breakfast = session('2', 'Youth Breakfast');

/** Opens the pages one above the other, on a kiosk with a passcode or PIN. */
async function open(names: PageName[], { kiosk = config as object, sessions = [gathering] } = {}) {
  answerWith(sessions);
  await openPages(names, { kiosk });
}

const answerWith = (sessions: object[]) =>
  (network.answer = ({ url }) => ({
    body: url.includes('/sessions') ? { _embedded: { sessions } } : unlockCodes('1234'),
  }));

const goBack = () => act(async () => navigation.goBack());

test.each([
  ['CheckInStart', config, 'Enter your kiosk passcode'],
  ['ZedozCheckInWebview', station, 'Enter Access PIN'],
] as const)('whoever goes back from %s has to enter a code', async (start, kiosk, question) => {
  await open(['KioskManager', start], { kiosk });
  expect(screen.queryByText(question)).toBeNull();
  await goBack();
  expect(current()).toBe('KioskManager');
  await screen.findByText(question);
});

test('the station checks its PIN itself, and gets no token', async () => {
  await open(['ZedozCheckInWebview', 'PinScreen'], { kiosk: station });
  const enter = async (answer: typeof network.answer) => {
    network.answer = answer;
    await press(screen.getByText('7'));
    await press(screen.getByRole('button', { name: 'Log in' }));
  };
  await enter(network.offline);
  expect(current()).toBe('PinScreen');
  await enter(() => ({ status: 204 }));
  expect(current()).toBe('PinScreen');
  await screen.findByText('Wrong passcode');
  expect(network.sent.at(-1)).toEqual({
    url: 'https://station.test/auth/pin',
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-Tov-Service': 'keld-app' },
    body: '{"pin":"77"}',
  });

  await enter(() => ({ status: 200 }));
  await waitFor(() => expect(current()).toBe('KioskManager'));
});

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
  await act(async () => {
    state.checkIn.setIsRollCall(true);
    state.checkIn.setSelectedHousehold({ id: 'osei' } as never);
  });
  expect(state.checkIn.isRollCall).toBe(true);
  await goBack();
  expect(state.checkIn.isRollCall).toBe(false);
  expect(state.checkIn.selectedHousehold).toBeUndefined();
});

test('after a reload in the middle of a check-in, people start again', async () => {
  await open(['HouseholdCheckIn']);
  await waitFor(() => expect(current()).toBe('CheckInStart'));
});

test('the choice of event sends nobody away from the page above it', async () => {
  await open(['ChooseEvent', 'CheckInUnavailable'], { sessions: [gathering, breakfast] });
  answerWith([gathering]);
  await act(() => loadAgain('open-sessions'));
  expect(current()).toBe('CheckInUnavailable');

  await goBack();
  await waitFor(() => expect(current()).toBe('SearchProfile'));
  expect(state.checkIn.event?.title).toBe('Sunday Gathering');
});
