import {
  dateFormats,
  dateFormatter,
  getDeviceTimeZone,
  inZone,
  type Moment,
  type MomentInput,
} from '.';

export interface DateRange {
  startDate: MomentInput;
  endDate?: MomentInput;
  allDay?: boolean;
  /** The time zone of the event, in which its times are shown. */
  timezone?: string | null;
  /** Leaves the day out, if there is a time to show. */
  timeOnly?: boolean;
  /** Shows the times in the device's time zone instead. */
  convertToLocal?: boolean;
}

export interface DateRangeParts {
  dateString: string;
  /** Missing for all-day events. If an event lasts several days, `dateString` contains the times. */
  timeString?: string;
  allDay: boolean;
  timezone?: { abbreviated: string; isLocal: boolean };
}

/** The short name of the time zone on that date, such as "CST" in winter and "CDT" in summer. */
export const getAbbreviatedTimezone = (date: MomentInput, timezone: string) =>
  dateFormatter(date, dateFormats.zoneAbbreviation, timezone);

function dayOf(date: Moment) {
  const isThisYear = date.clone().local().year() === new Date().getFullYear();
  return date.format(isThisYear ? dateFormats.dayThisYear : dateFormats.dayOfAnyYear);
}

const timeOf = (date: Moment) =>
  date.format(date.minutes() ? dateFormats.time : dateFormats.fullHour);

const startTimeOf = (date: Moment) =>
  date.format(date.minutes() ? dateFormats.startTime : dateFormats.startHour);

function timesOf(start: Moment, end: Moment) {
  if (start.isSame(end)) return timeOf(start);
  const isSameHalf = start.format(dateFormats.amOrPm) === end.format(dateFormats.amOrPm);
  return `${isSameHalf ? startTimeOf(start) : timeOf(start)} – ${timeOf(end)}`;
}

/** Formats the day and the time of an event, for screens that show them separately. */
export function getDateRangeParts(range: DateRange): DateRangeParts {
  const { startDate, endDate, allDay = false, timezone } = range;
  const zone = range.convertToLocal ? undefined : timezone;
  const start = inZone(startDate || null, zone);
  const givenEnd = inZone(endDate || null, zone);
  const end = givenEnd.isValid() ? givenEnd : start;
  return {
    allDay,
    ...(start.isValid() ? describe(start, end, allDay) : { dateString: '' }),
    ...(timezone && {
      timezone: {
        abbreviated: getAbbreviatedTimezone(startDate, timezone),
        isLocal: timezone === getDeviceTimeZone(),
      },
    }),
  };
}

function describe(start: Moment, end: Moment, allDay: boolean) {
  if (start.isSame(end, 'day')) {
    return { dateString: dayOf(start), timeString: allDay ? undefined : timesOf(start, end) };
  }
  const show = (date: Moment) => (allDay ? dayOf(date) : `${dayOf(date)} • ${timeOf(date)}`);
  return { dateString: `${show(start)} – ${show(end)}` };
}

/** Formats the day and the time of an event in one line. */
export function dateFormatRange(range: DateRange) {
  const { dateString, timeString, allDay, timezone } = getDateRangeParts(range);
  const day = range.timeOnly && timeString ? '' : dateString;
  const when = [day, timeString].filter(Boolean).join(' • ');
  const isElsewhere = timezone && !timezone.isLocal && !range.convertToLocal;
  return when && isElsewhere && !allDay ? `${when} ${timezone.abbreviated}` : when;
}
