/*
 * Runs the whole navigator inside its real contexts, on a stored kiosk with a faked network and
 * Jest's fake clock. `openHub` brings it up and types the passcode, while `Probe` hands the
 * check-in state to the tests.
 */
import { BackHandler, Platform } from 'react-native';

import { act, press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';
import { config, storeKiosk, unlockCodes } from '#test/storedKiosk';

import { CheckInContextProvider, useCheckInContext } from '~/checkIn/CheckInContext';
import { KioskContextProvider } from '~/checkIn/KioskContext';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { ThemeContextWrapper } from '~/kit/ThemeContext';

import { KioskNavigator } from './KioskNavigator';

const event = (id: string, title: string) => ({
  _embedded: {
    event: { id, title, start_at: '2027-01-03T16:00:00Z', end_at: '2027-01-03T17:00:00Z' },
  },
});
const gathering = event('1', 'Sunday Gathering');
const breakfast = event('2', 'Youth Breakfast');

/**
 * Read anew at each request for sessions, so a change after `openHub` shows up with the next load.
 */
let openSessions: object[];
let checkIn: ReturnType<typeof useCheckInContext>;

/**
 * Hooks work only inside a component, so this one sits below the provider and copies the context
 * out at each render.
 */
function Probe() {
  checkIn = useCheckInContext();
  return null;
}

/**
 * The async variant lets promises settle between timers, and `act` applies the state changes that
 * follow.
 */
const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

/** Starts a kiosk with the passcode 1234, and opens the hub. */
async function openHub() {
  await storeKiosk(config);
  network.answer = ({ url }) => ({
    body: url.includes('/sessions')
      ? { _embedded: { sessions: openSessions } }
      : unlockCodes('1234'),
  });
  const shellData = { ...defaultShellData, app: { ...defaultShellData.app, appKey: 'CHURCH' } };
  await show(
    <ShellContextProvider shellData={shellData}>
      <ThemeContextWrapper theme="light">
        <KioskContextProvider>
          <CheckInContextProvider>
            <KioskNavigator />
            <Probe />
          </CheckInContextProvider>
        </KioskContextProvider>
      </ThemeContextWrapper>
    </ShellContextProvider>,
  );
  // Gives the stored kiosk and the unlock codes time to load, since the digits can be pressed only
  // once they are on the screen.
  await wait(2);
  for (const digit of '1234') await press(screen.getByText(digit));
  await wait(1);
}
