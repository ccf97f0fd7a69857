/*
 * Checks the text for the end of a snooze at fixed times: the same day, the next day, a later date
 * and no definite end.
 */
import { getSnoozeUntilText, Time } from './snoozeText';

afterEach(() => jest.useRealTimers());

test.each([
  ['14:00', 30 * Time.Minute, '2:30 PM'],
  ['23:00', 2 * Time.Hour, 'tomorrow at 1:00 AM'],
  ['10:00', 24 * Time.Hour, 'tomorrow at 10:00 AM'],
  ['23:00', 47 * Time.Hour, 'March 12 at 10:00 PM'],
  ['10:00', 365 * Time.Day, 'you turn them back on'],
])('at %s, a snooze of %d ms ends "%s"', (time, duration, text) => {
  // The string has no offset, so it is read as local time.
  jest.useFakeTimers({ now: new Date(`2027-03-10T${time}:00`) });
  expect(getSnoozeUntilText(Date.now() + duration)).toBe(text);
});
