/*
 * Checks the date functions where time zones, languages or unreadable input change the answer.
 */
import {
  dateFormatter,
  dateFormatterUTC,
  getTimestampUTC,
  roundToNextHour,
  setDateLocale,
} from '.';

const chicago = 'America/Chicago';

// Chicago moves from UTC-6 to UTC-5 on 14 March 2027, so 15:00 UTC is 9am, then 10am.
test.each([
  ['winter', '2027-03-13T15:00:00Z', '9:00am CST'],
  ['after the clocks went forward', '2027-03-14T15:00:00Z', '10:00am CDT'],
])('formats a time in the given time zone: %s', (_, date, shown) =>
  expect(dateFormatter(date, 'h:mma z', chicago)).toBe(shown),
);

test.each([
  ['2024-05-01T12:00:00', '09:30', 'America/Los_Angeles', '2024-05-01T16:30:00Z'],
  ['2027-03-13T12:00:00', '10:00', chicago, '2027-03-13T16:00:00Z'],
  ['2027-03-14T12:00:00', '10:00', chicago, '2027-03-14T15:00:00Z'],
  ['2027-03-14T12:00:00', '10:00', 'Asia/Kolkata', '2027-03-14T04:30:00Z'],
])('%s at %s in %s is %s, in every language', (day, time, zone, instant) => {
  expect(getTimestampUTC(day, time, zone)).toBe(instant);
  // Arabic has its own digits. The `YYYY` check proves that the language took effect before the
  // timestamp is compared again.
  setDateLocale('ar');
  expect(dateFormatter(day, 'YYYY')).toMatch(/^٢٠٢/);
  expect(getTimestampUTC(day, time, zone)).toBe(instant);
  // The language is global to the library, so later rows need it reset.
  setDateLocale('en');
});

test('rounds up to the next full hour without changing the argument', () => {
  const date = new Date(2027, 0, 1, 9, 20, 5);
  expect(roundToNextHour(date).toDate()).toEqual(new Date(2027, 0, 1, 10));
  expect(date.getMinutes()).toBe(20);
  // Only the minutes count, so 9:00:05 keeps its seconds, whereas 9:20:05 becomes 10:00:00.
  const full = new Date(2027, 0, 1, 9, 0, 5);
  expect(roundToNextHour(full).toDate()).toEqual(full);
});

test('a date that can not be read has no text', () => {
  expect([dateFormatter('2025-13-45', 'YYYY'), dateFormatterUTC('', 'YYYY')]).toEqual(['', '']);
});
