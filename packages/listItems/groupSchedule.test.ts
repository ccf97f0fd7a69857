/*
 * Checks the schedule texts and the translated names of groups. The clock is faked because the
 * abbreviation of a time zone depends on the current date.
 */
import {
  constructGroupSchedule,
  getGroupTypeDisplayName,
  getLocalizedTimeOfDay,
} from './groupSchedule';

afterEach(() => void jest.useRealTimers());

const timezone = 'America/Chicago';

test.each([
  [
    { frequency: 'weekly', day_of_week: 'TU', time_of_day: 1900, timezone },
    'Weekly • Tuesday • 7:00 PM CST',
  ],
  [{ frequency: 'every_other_week', time_of_day: '930', timezone }, 'Every 2 weeks • 9:30 AM CST'],
  [{ time_of_day: 0, timezone }, '12:00 AM CST'],
  [{ frequency: 'First Sundays', day_of_week: 'XX', time_of_day: 1900 }, 'First Sundays'],
  [{ day_of_week: 'SU', time_of_day: null, timezone }, 'Sunday'],
  [{ time_of_day: 'noon', timezone }, ''],
  [{}, ''],
])('%j becomes “%s”', (group, text) => {
  // A date in winter, so Chicago has CST. Text such as "noon" is no valid time and leaves its part
  // out.
  jest.useFakeTimers({ now: new Date('2027-01-31T12:00:00Z') });
  expect(constructGroupSchedule(group)).toBe(text);
});

test('shows the right time on the day of a clock change', () => {
  // On this day the clocks in Chicago skip from 2:00 to 3:00, so 2:30 doesn't exist. The
  // abbreviation is already CDT.
  jest.useFakeTimers({ now: new Date('2027-03-14T20:00:00Z') });
  expect(constructGroupSchedule({ time_of_day: 230, timezone })).toBe('2:30 AM CDT');
});

test('translates known names and keeps those that a church has chosen', () => {
  expect(['small_group', 'Choir', null].map(getGroupTypeDisplayName)).toEqual([
    'Small Group',
    'Choir',
    '',
  ]);
  expect(getLocalizedTimeOfDay('evening')).toBe('Evening (after 5PM)');
});
