import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { useEffect } from 'react';
import { DeviceEventEmitter, Platform } from 'react-native';

import { act, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';
import { config, station, storeKiosk, unlockCodes } from '#test/storedKiosk';

import { CheckInContextProvider, useCheckInContext } from '~/checkIn/CheckInContext';
import { KioskContextProvider } from '~/checkIn/KioskContext';
import { loadAgain } from '~/kit/loading/invalidate';
import { createPageLinking } from '~/kit/navigation/createPageLinking';
import { SnackbarContextProvider } from '~/kit/overlays/SnackbarContext';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { KioskPage } from './KioskPage';
import { KioskStack } from './KioskStack';
import { type PageName, pages } from './pages';

const navigation = createNavigationContainerRef<Record<string, object | undefined>>();
let checkIn: ReturnType<typeof useCheckInContext>;

function Probe() {
  const context = useCheckInContext();
  useEffect(() => void (checkIn = context), [context]);
  return null;
}

const session = (id: string, title: string) => ({
  _embedded: { event: { id, title, start_at: '2027-01-03T16:00Z', end_at: '2027-01-03T17:00Z' } },
});
const gathering = session('1', 'Sunday Gathering');
const breakfast = session('2', 'Youth Breakfast');

/** Opens the pages one above the other, on a kiosk with a passcode or PIN. */
async function open(names: PageName[], { kiosk = config as object, sessions = [gathering] } = {}) {
  await storeKiosk(kiosk);
  answerWith(sessions);
  const app = { ...defaultShellData.app, appKey: 'CHURCH' };
  await show(
    <SnackbarContextProvider>
      <ShellContextProvider shellData={{ ...defaultShellData, app }}>
        <ThemeContextWrapper theme="light">
          <KioskContextProvider>
            <CheckInContextProvider>
              <Probe />
              <NavigationContainer
                ref={navigation}
                linking={linking}
                initialState={{ routes: names.map(name => ({ name })) }}>
                <KioskStack.Navigator screenOptions={{ headerShown: false }}>
                  {Object.keys(pages).map(name => (
                    <KioskStack.Screen key={name} name={name} component={KioskPage} />
                  ))}
                </KioskStack.Navigator>
              </NavigationContainer>
            </CheckInContextProvider>
          </KioskContextProvider>
        </ThemeContextWrapper>
      </ShellContextProvider>
    </SnackbarContextProvider>,
  );
  await act(async () => {}); // the requests end
}

const answerWith = (sessions: object[]) =>
  (network.answer = ({ url }) => ({
    body: url.includes('/sessions') ? { _embedded: { sessions } } : unlockCodes('1234'),
  }));

const { linking } = createPageLinking({ pages });
const current = () => navigation.getCurrentRoute()?.name;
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
    checkIn.setIsRollCall(true);
    checkIn.setSelectedHousehold({ id: 'osei' } as never);
  });
  expect(checkIn.isRollCall).toBe(true);
  await goBack();
  expect(checkIn.isRollCall).toBe(false);
  expect(checkIn.selectedHousehold).toBeUndefined();
});

test('after a reload in the middle of a check-in, people start again', async () => {
  await open(['HouseholdCheckIn']);
  await waitFor(() => expect(current()).toBe('CheckInStart'));
});

test('the choice of event sends nobody away from the page above it', async () => {
  await open(['ChooseEvent', 'CheckInUnavailable'], { sessions: [gathering, breakfast] });
  answerWith([gathering]);
  await act(() => loadAgain('open-events'));
  expect(current()).toBe('CheckInUnavailable');

  await goBack();
  await waitFor(() => expect(current()).toBe('SearchProfile'));
  expect(checkIn.event?.title).toBe('Sunday Gathering');
});
