import type { Moment, MomentInput } from 'moment-timezone';
import moment from 'moment-timezone/moment-timezone';

import { loadLanguage } from './locales';
import zones from './zones.json';

/**
 * The rest of the app uses the date library only through this file. The library's methods change a
 * date in place, so each function here copies its argument first.
 */

export type { Moment, MomentInput };

moment.tz.load(zones);

/** Formats of dates and times. Those of a single text are written beside it. */
export const dateFormats = {
  calendarDay: 'YYYY-MM-DD',
  dayOfMonth: 'D',
  twoDigitDay: 'DD',
  shortMonth: 'MMM',
  month: 'MMMM',
  weekday: 'dddd',
  numericDay: 'MM/DD/YYYY',
  shortDay: 'MMM D, YYYY',
  shortDayAndTime: 'MMM D, YYYY • hh:mm a',
  longDay: 'MMMM D, YYYY',
  monthAndDay: 'MMM D',
  dayThisYear: 'ddd, MMM D',
  dayOfAnyYear: 'ddd, MMM D, YYYY',
  fullHour: 'ha',
  time: 'h:mma',
  /** For time fields of browsers. */
  clockTime: 'HH:mm',
  /** For the start of a range, when its end says "am" or "pm" for both. */
  startHour: 'h',
  startTime: 'h:mm',
  amOrPm: 'a',
  meetingTime: 'h:mm A',
  streamStart: 'ddd, MMM DD [at] h:mma',
  zoneAbbreviation: 'z',
} as const;

export function setDateLocale(locale?: string) {
  moment.locale((locale && loadLanguage(locale)) || 'en');
}

/** The date in the given time zone. Default: the device's time zone. */
export const inZone = (date: MomentInput, timeZone?: string | null) =>
  timeZone ? moment(date).tz(timeZone) : moment(date);

/** Noon in the given time zone, on a day such as "01/31/2027". Invalid if there is no such day. */
export function noonOf(numericDay: string, timeZone?: string | null): Moment {
  const format = `${dateFormats.numericDay} H`;
  const noon = `${numericDay} 12`;
  return timeZone ? moment.tz(noon, format, true, timeZone) : moment(noon, format, true);
}

/** A day as in "01/31/2027" in every language. Default: in the device's time zone. */
export const toNumericDay = (date: MomentInput, timeZone?: string | null) =>
  inZone(date, timeZone).locale('en').format(dateFormats.numericDay);

/** The library's own text for a date that it can't read would be "Invalid date". */
const formatIfValid = (date: Moment, format: string) => (date.isValid() ? date.format(format) : '');

/**
 * Formats a date in the given time zone. Default: the device's time zone. Returns an empty string if
 * the date can't be read.
 */
export const dateFormatter = (date: MomentInput, format: string, timeZone?: string | null) =>
  formatIfValid(inZone(date, timeZone), format);

/** For days that are the same everywhere, such as the date of a sermon. */
export const dateFormatterUTC = (date: MomentInput, format: string) =>
  formatIfValid(moment.utc(date), format);

/** For example "2 hours ago". */
export const timeFromNow = (date: MomentInput) => moment(date).fromNow();

/** Milliseconds since 1970. A date without a time zone is in UTC. */
export const getMsecUTC = (date: MomentInput) => moment.utc(date).valueOf();

export const getDeviceTimeZone = () => moment.tz.guess();

/** Converts `time` ("HH:mm") in `timeZone` to UTC, on the day of `date` in the device's time zone. */
export function getTimestampUTC(date: MomentInput, time: string, timeZone: string) {
  const day = moment(date).format(dateFormats.calendarDay);
  const instant = moment.tz(`${day} ${time}`, 'YYYY-MM-DD HH:mm', timeZone).utc();
  return instant.locale('en').format(); // in Arabic it would have Arabic digits, which services reject
}

/** Rounds up to the next full hour. A date whose minutes are 0 stays the same. */
export function roundToNextHour(date: MomentInput): Moment {
  const rounded = moment(date);
  return rounded.minutes() > 0 ? rounded.add(1, 'hour').startOf('hour') : rounded;
}
