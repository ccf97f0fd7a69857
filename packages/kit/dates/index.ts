import type { Moment, MomentInput } from 'moment-timezone';
import moment from 'moment-timezone/moment-timezone';

import { loadLanguage } from './locales';
import zones from './zones.json';

/**
 * The only place that knows the date library. Its values change in place: what comes from outside
 * is copied here first.
 */

export type { Moment, MomentInput };

moment.tz.load(zones);

/** Every way in which a date or time is shown. */
export const dateFormats = {
  calendarDay: 'YYYY-MM-DD',
  dayOfMonth: 'D',
  twoDigitDay: 'DD',
  shortMonth: 'MMM',
  month: 'MMMM',
  weekday: 'dddd',
  longDay: 'MMMM D, YYYY',
  dayThisYear: 'ddd, MMM D',
  dayOfAnyYear: 'ddd, MMM D, YYYY',
  fullHour: 'ha',
  time: 'h:mma',
  /** For the start of a range, when its end says "am" or "pm" for both. */
  startHour: 'h',
  startTime: 'h:mm',
  amOrPm: 'a',
  meetingTime: 'h:mm A',
  streamStart: 'ddd, MMM DD [at] h:mma',
  zoneAbbreviation: 'z',
} as const;

export function setDateLocale(locale?: string) {
  if (locale) loadLanguage(locale);
  moment.locale(locale || 'en');
}

/** The moment as clocks in the given time zone show it, or else as the device's. */
export const inZone = (date: MomentInput, timeZone?: string | null) =>
  timeZone ? moment(date).tz(timeZone) : moment(date);

/** The date as text, in the given time zone or else in the device's. */
export const dateFormatter = (date: MomentInput, format: string, timeZone?: string | null) =>
  inZone(date, timeZone).format(format);

/** For days that are the same everywhere, such as the date of a sermon. */
export const dateFormatterUTC = (date: MomentInput, format: string) =>
  moment.utc(date).format(format);

/** The instant that a date means, in milliseconds since 1970. One that names no time zone is in UTC. */
export const getMsecUTC = (date: MomentInput) => moment.utc(date).valueOf();

export const getDeviceTimeZone = () => moment.tz.guess();

/** The instant at which clocks in `timeZone` show `time` ("HH:mm") on the device's day of `date`. */
export function getTimestampUTC(date: MomentInput, time: string, timeZone: string) {
  const day = moment(date).format(dateFormats.calendarDay);
  const instant = moment.tz(`${day} ${time}`, 'YYYY-MM-DD HH:mm', timeZone).utc();
  return instant.locale('en').format(); // an Arabic phone has digits that no service reads
}

/** The next full hour, or the date itself when it stands on one. */
export function roundToNextHour(date: MomentInput): Moment {
  const rounded = moment(date);
  return rounded.minutes() > 0 ? rounded.add(1, 'hour').startOf('hour') : rounded;
}
