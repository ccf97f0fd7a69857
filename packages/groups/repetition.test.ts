/*
 * Checks the English text for each kind of recurrence rule, including those that get only a
 * general text or none.
 */
import { getGroupEventFrequencyFromRRule } from './repetition';

test.each([
  ['FREQ=DAILY', 'Every day'],
  ['FREQ=WEEKLY;BYDAY=MO,WE', 'Every week on Monday, Wednesday'],
  ['FREQ=WEEKLY;BYDAY=FR;INTERVAL=1', 'Every week on Friday'],
  ['FREQ=WEEKLY;BYDAY=FR;INTERVAL=2;UNTIL=20270331T000000', 'Every 2 weeks on Friday'],
  ['FREQ=WEEKLY', 'Every week'],
  ['FREQ=MONTHLY;BYDAY=+2TU', 'Every month on the 2nd Tuesday'],
  ['FREQ=MONTHLY;BYDAY=-1TU', 'Monthly on the last Tuesday'],
  ['FREQ=MONTHLY;BYDAY=-2TU', 'Monthly'],
  ['FREQ=MONTHLY;BYMONTHDAY=15', 'Every month on the 15th day'],
  ['FREQ=MONTHLY;BYMONTHDAY=-1', 'Monthly'],
  ['FREQ=MONTHLY', 'Monthly'],
  ['FREQ=YEARLY;BYMONTH=1;BYMONTHDAY=3', 'Every January on the 3rd'],
  ['FREQ=YEARLY', ''],
  ['FREQ=DAILY;INTERVAL=2', ''],
  ['FREQ=MONTHLY;INTERVAL=3;BYDAY=1SU', ''],
  ['FREQ=MONTHLY;INTERVAL=1;BYDAY=1SU', 'Every month on the 1st Sunday'],
  ['FREQ=HOURLY', ''],
])('%s becomes “%s”', (rule, text) => {
  // DTSTART comes first because the function must find the rule by its prefix, not by its
  // position. Its value has a colon as well, so picking the wrong line would give a wrong text.
  const start = 'DTSTART;TZID=America/Chicago:20270105T190000';
  expect(getGroupEventFrequencyFromRRule([start, `RRULE:${rule}`])).toBe(text);
});

// Without a rule there is no FREQ and thus no formatter.
test('returns an empty string for an event without a rule', () => {
  expect(getGroupEventFrequencyFromRRule([])).toBe('');
});
