/*
 * Checks the one-line text of events, in the device's time zone and elsewhere. `at` builds local
 * times, so the first table doesn't depend on the machine's zone; the second gives instants in UTC
 * and names the zone.
 */
import moment from 'moment-timezone/moment-timezone';

import { getDeviceTimeZone } from '.';
import { type DateRange, dateFormatRange } from './range';

// `dayOf` leaves out the current year, so today is pinned to June 2025: January 2025 shows no
// year, 2026 does.
beforeEach(() => void jest.useFakeTimers({ now: new Date(2025, 5, 1) }));
afterEach(() => void jest.useRealTimers());

/** A date in January 2025, in the device's time zone. */
const at = (day: number, hour: number, minute = 0) => new Date(2025, 0, day, hour, minute);

// When both times share a half of the day, the start drops its "am": 10 to 11 gives `10 – 11am`,
// but 11 to 13 gives `11am – 1pm`. An unreadable end counts as the start.
test.each<[string, DateRange]>([
  ['Mon, Jan 6 • 10 – 11am', { startDate: at(6, 10), endDate: at(6, 11) }],
  ['Mon, Jan 6 • 10:30 – 11:15am', { startDate: at(6, 10, 30), endDate: at(6, 11, 15) }],
  ['Mon, Jan 6 • 11am – 1pm', { startDate: at(6, 11), endDate: at(6, 13) }],
  ['Mon, Jan 6 • 7pm', { startDate: at(6, 19) }],
  ['Mon, Jan 6 • 7pm', { startDate: at(6, 19), endDate: at(6, 19) }],
  ['10 – 11am', { startDate: at(6, 10), endDate: at(6, 11), timeOnly: true }],
  ['Mon, Jan 6 • 10pm – Tue, Jan 7 • 1am', { startDate: at(6, 22), endDate: at(7, 1) }],
  ['Mon, Jan 6', { startDate: at(6, 0), endDate: at(6, 23), allDay: true, timeOnly: true }],
  ['Mon, Jan 6 – Tue, Jan 7', { startDate: at(6, 0), endDate: at(7, 23), allDay: true }],
  ['Tue, Jan 6, 2026', { startDate: new Date(2026, 0, 6), allDay: true }],
  ['', { startDate: '', endDate: null, timezone: 'Asia/Tokyo' }],
  ['', { startDate: '2025-13-45', timezone: 'Asia/Tokyo' }],
  ['Mon, Jan 6 • 7pm', { startDate: at(6, 19), endDate: '2025-13-45' }],
])('%s', (text, range) => {
  expect(dateFormatRange(range)).toBe(text);
  // Naming the device's own zone must add no abbreviation.
  const here = { ...range, timezone: getDeviceTimeZone() };
  expect(dateFormatRange(here)).toBe(text);
});

test.each([
  ['Sat, Mar 8 • 9 – 10am CST', '2025-03-08T15:00:00Z', 'America/Chicago'],
  ['Sun, Mar 9 • 10 – 11am CDT', '2025-03-09T15:00:00Z', 'America/Chicago'],
  ['Sun, Mar 9 • 8:30 – 9:30pm IST', '2025-03-09T15:00:00Z', 'Asia/Kolkata'],
])('shows an event elsewhere in its own time zone: %s', (text, startDate, timezone) => {
  // A machine in Chicago or Kolkata would otherwise count the event as local and drop the
  // abbreviation.
  const guess = jest.spyOn(moment.tz, 'guess').mockReturnValue('Europe/Berlin');
  const endDate = moment(startDate).add(1, 'hour');
  expect(dateFormatRange({ startDate, endDate, timezone })).toBe(text);

  const here = dateFormatRange({ startDate, endDate });
  expect(dateFormatRange({ startDate, endDate, timezone, convertToLocal: true })).toBe(here);
  guess.mockRestore();
});
