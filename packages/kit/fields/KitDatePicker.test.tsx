/*
 * Checks the date field on Android, iOS and web, whose calendars `selectDay` operates in different
 * ways.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { Platform, View } from 'react-native';

import { act, press, screen, show, type } from '#test';

import { toNumericDay } from '../dates';
import { KitDatePicker } from './KitDatePicker';

const day = new Date(2027, 0, 31);
const nextDay = new Date(2027, 1, 1);

/** Opens the platform's calendar, and selects a day there. */
async function selectDay(date: Date) {
  if (Platform.OS === 'web') {
    // This text fits the first day of a month from January to September.
    return type(screen.getByLabelText('Start'), `2027-0${date.getMonth() + 1}-01`);
  }
  await press(screen.getByRole('button', { name: 'Start' }));
  // On Android the callback comes from the mocked call that opened the calendar, on iOS from the
  // props of the last element with the test ID.
  const { onValueChange } =
    Platform.OS === 'android'
      ? jest.mocked(DateTimePickerAndroid.open).mock.lastCall![0]
      : screen.getAllByTestId('calendar').at(-1)!.props;
  await act(async () => onValueChange({}, date));
}

test('reports the selected day, in the device’s time zone', async () => {
  if (Platform.OS === 'ios') {
    View.prototype.measureInWindow = (measured: (...frame: number[]) => void) =>
      measured(0, 0, 300, 44);
  }
  const onChange = jest.fn();
  await show(<KitDatePicker label="Start" date={day} onChange={onChange} testID="calendar" />);
  await selectDay(nextDay);
  // A date read as midnight in UTC would show as 01/31/2027 in time zones behind UTC.
  expect(toNumericDay(onChange.mock.lastCall![1])).toBe('02/01/2027');
});
