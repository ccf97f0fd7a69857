import { getInitialState } from './getInitialState';

test.each([
  ['HouseholdCheckIn', { verified: 'true' }, 'CheckInStart, HouseholdCheckIn {}'],
  [
    'Session',
    { sessionId: '7', isOpenedByShell: 'true' },
    'KioskManager, Session {"sessionId":"7"}',
  ],
  ['QrScanner', undefined, 'KioskManager'],
])('the address of %s opens the kiosk, and grants nothing', (name, params, expected) => {
  const start = getInitialState('PinScreenWithoutHeader', 'CheckInStart', { name, params });
  const describe = ({ name, params }: { name: string; params?: object }) =>
    params ? `${name} ${JSON.stringify(params)}` : name;
  expect(start.routes.map(describe).join(', ')).toBe(expected);
});
