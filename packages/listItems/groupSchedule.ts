import { dateFormats, dateFormatter, inZone } from '~/kit/dates';
import { getAbbreviatedTimezone } from '~/kit/dates/range';
import i18n from '~/kit/i18n';

const { t } = i18n;

export const groupTypes = ['activity', 'community', 'small_group', 'team'] as const;
export const groupFrequencies = ['daily', 'weekly', 'every_other_week', 'monthly'] as const;
export const timesOfDay = ['morning', 'afternoon', 'evening'] as const;
export const weekdays = ['MO', 'TU', 'WE', 'TH', 'FR', 'SA', 'SU'] as const;

/** Returns a function that translates known names and keeps those that a church has chosen. */
const textOf =
  <Name extends string>(known: readonly Name[], translate: (name: Name) => string) =>
  (name?: string | null) =>
    known.includes(name as Name) ? translate(name as Name) : (name ?? '');

export const getGroupTypeDisplayName = textOf(groupTypes, type => t(`groups:groupType_${type}`));

export const getLocalizedFrequence = textOf(groupFrequencies, frequency =>
  t(`groups:frequency_${frequency}`),
);

export const getLocalizedTimeOfDay = textOf(timesOfDay, time => t(`groups:timeOfDay_${time}`));

/** The full name of a weekday from its code, "MO" to "SU". */
export function getFullDayName(code?: string | null) {
  const day = weekdays.indexOf(code as (typeof weekdays)[number]) + 1;
  return day ? inZone(new Date()).isoWeekday(day).format(dateFormats.weekday) : undefined;
}

/** Formats a time such as 930 or "1900", with the current abbreviation of its time zone. */
export function formatTime(time: number | string, timezone: string) {
  const [, hour, minute] = /^([01]\d|2[0-3])([0-5]\d)$/.exec(String(time).padStart(4, '0')) ?? [];
  if (!hour) return '';
  // a fixed date, because today the clocks may change and skip this time
  const shown = dateFormatter(`2000-01-01T${hour}:${minute}`, dateFormats.meetingTime);
  return `${shown} ${getAbbreviatedTimezone(new Date(), timezone)}`.trim();
}

interface GroupSchedule {
  frequency?: string | null;
  /** "MO" to "SU". */
  day_of_week?: string | null;
  /** Hours and minutes as one number, such as 930. 0 is midnight. */
  time_of_day?: number | string | null;
  timezone?: string | null;
}

/** The text for when a group meets, such as "Weekly • Tuesday • 7:00 PM CST". */
export function constructGroupSchedule(group: GroupSchedule) {
  const { frequency, day_of_week, time_of_day, timezone } = group;
  const hasTime = timezone && (time_of_day || time_of_day === 0);
  return [
    getLocalizedFrequence(frequency),
    getFullDayName(day_of_week),
    hasTime && formatTime(time_of_day, timezone),
  ]
    .filter(Boolean)
    .join(' • ');
}
