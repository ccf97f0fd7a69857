/*
 * Mounts the time picker and checks how it shows its initial time and, in browsers, which `Date`
 * it reports for a typed one.
 */
import { Platform } from 'react-native';

import { screen, show, type } from '#test';

import { KitTimePicker } from './KitTimePicker';

// Short times are padded on the left to four digits: "705" becomes "0705", and "0" becomes "0000",
// which is midnight.
test.each([
  ['1930', '7:30 PM', '19:30'],
  ['705', '7:05 AM', '07:05'],
  ['0', '12:00 AM', '00:00'],
])('shows %s as %s', async (initialTime, onPhones, inBrowsers) => {
  await show(<KitTimePicker initialTime={initialTime} onTimeChange={() => {}} />);
  screen.getByDisplayValue(Platform.OS === 'web' ? inBrowsers : onPhones);
});

if (Platform.OS === 'web') {
  test('reports the typed time', async () => {
    const onTimeChange = jest.fn();
    await show(<KitTimePicker label="Time" initialTime="930" onTimeChange={onTimeChange} />);
    await type(screen.getByLabelText('Time'), '21:15');
    const [time] = onTimeChange.mock.lastCall!;
    expect([time.getHours(), time.getMinutes()]).toEqual([21, 15]);
  });
}
