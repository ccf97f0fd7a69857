/*
 * Checks which pages an address can put into the first state of the kiosk. The helper writes the
 * routes as one line of text, from the bottom page to the top one, so that each case can be
 * compared at a glance.
 */
import { getInitialState } from './getInitialState';
import type { PageName } from './pages';

function open(first: PageName, name: string, params?: object) {
  const start = getInitialState(first, 'CheckInStart', { name, params });
  const describe = ({ name, params }: { name: string; params?: object }) =>
    params ? `${name} ${JSON.stringify(params)}` : name;
  return start.routes.map(describe).join(', ');
}

// The kiosk still waits at GetStarted, step 0 of the set-up. FindAndScan is step 1 and leads
// further, while KioskManager isn't a step, gets -1 and falls back to the first page.
test.each([
  ['FindAndScan', 'GetStarted, FindAndScan {"error":"true"}'],
  ['GetStarted', 'GetStarted'],
  ['KioskManager', 'GetStarted'],
])('before the set-up, the address of %s opens none but its pages', (name, expected) => {
  expect(open('GetStarted', name, { error: 'true' })).toBe(expected);
});

// Parameters survive only if the page lists them in its query. QrScanner is a step of the set-up,
// so a kiosk that is set up shows the hub instead.
test.each([
  ['HouseholdCheckIn', { verified: 'true' }, 'CheckInStart, HouseholdCheckIn {}'],
  [
    'Session',
    { sessionId: '7', isOpenedByShell: 'true' },
    'KioskManager, Session {"sessionId":"7"}',
  ],
  ['QrScanner', undefined, 'KioskManager'],
])('the address of %s opens the kiosk, and grants nothing', (name, params, expected) => {
  expect(open('PinScreenWithoutHeader', name, params)).toBe(expected);
});
