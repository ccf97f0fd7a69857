import {
  dateFormats,
  getMsecUTC,
  getTimestampUTC,
  inZone,
  type MomentInput,
  roundToNextHour,
} from '~/kit/dates';
import { dateFormatRange } from '~/kit/dates/range';
import i18n from '~/kit/i18n';

import type { GroupEvent } from '../groupEventRecords';

/**
 * When an event takes place, on the calendar and the clocks of its own time zone. Of a day only the date
 * counts, in the time zone of the device: this is what date fields read and return. A time is a text such
 * as "0930".
 */
export interface EventTimes {
  startDay: Date;
  startTime: string;
  endDay: Date;
  endTime: string;
}

const { t } = i18n;

const minutesPerDay = 24 * 60;
const minuteMs = 60_000;
const defaultLength = 60;
const firstMinute = '0000';
const lastMinute = '2359';

const toMinutes = (time: string) => 60 * Number(time.slice(0, 2)) + Number(time.slice(2));

/** What a time field has reported, such as "0930". */
export const toTime = (time: Date) => inZone(time).locale('en').format('HHmm');

/** The day of a moment in a time zone, and its time there. */
export function readMoment(moment: MomentInput, timezone: string) {
  const local = inZone(moment, timezone).locale('en');
  return {
    // at noon, because some days begin at one o'clock
    day: new Date(local.year(), local.month(), local.date(), 12),
    time: local.format('HHmm'),
  };
}

/** The days from one to the other. */
export function countDays(from: Date, to: Date) {
  const dayNumber = (day: Date) => Date.UTC(day.getFullYear(), day.getMonth(), day.getDate());
  return (dayNumber(to) - dayNumber(from)) / (minutesPerDay * minuteMs);
}

export function adjustEndDate(date: Date, days: number) {
  const moved = new Date(date);
  moved.setDate(date.getDate() + days);
  return moved;
}

/** The time so many minutes later. It may be on another day. */
export function adjustEndTime(time: string, minutes: number) {
  const total = toMinutes(time) + minutes;
  const ofDay = ((total % minutesPerDay) + minutesPerDay) % minutesPerDay;
  return [Math.floor(ofDay / 60), ofDay % 60].map(part => String(part).padStart(2, '0')).join('');
}

/** False if the end is on an earlier day than the start. */
export const passesDateRangeValidation = (start: Date, end: Date) => countDays(start, end) >= 0;

/** In minutes, as the clocks show it. Negative if the end is before the start. */
const getLength = ({ startDay, startTime, endDay, endTime }: EventTimes) =>
  countDays(startDay, endDay) * minutesPerDay + toMinutes(endTime) - toMinutes(startTime);

/** False if the event ends before it begins. */
export const areInOrder = (times: EventTimes) => getLength(times) >= 0;

/** The same for what fields report: of the days only the dates count, and of the times only the clocks. */
export const passesTimeRangeValidation = (
  startTime: Date,
  endTime: Date,
  startDay: Date,
  endDay: Date,
) => areInOrder({ startDay, startTime: toTime(startTime), endDay, endTime: toTime(endTime) });

/** Whether the event begins on another day, or at another time. */
export const isMoved = (before: EventTimes, { startDay, startTime }: EventTimes) =>
  startTime !== before.startTime || countDays(before.startDay, startDay) !== 0;

/** The real length in minutes, also when the clocks change. Undefined if the end is before the start. */
export function getEventDuration(
  startDate: Date,
  startTime: string,
  endDate: Date,
  endTime: string,
  timezone: string,
) {
  const start = getMsecUTC(getTimestampUTC(startDate, startTime, timezone));
  const end = getMsecUTC(getTimestampUTC(endDate, endTime, timezone));
  return end < start ? undefined : Math.round((end - start) / minuteMs);
}

function endAfter(startDay: Date, startTime: string, minutes: number) {
  const days = Math.floor((toMinutes(startTime) + minutes) / minutesPerDay);
  return {
    endDay: adjustEndDate(startDay, days),
    endTime: adjustEndTime(startTime, minutes),
  };
}

/** The next full hour. */
export function getDefaultTimes(timezone: string, now: MomentInput = new Date()): EventTimes {
  const { day, time } = readMoment(roundToNextHour(inZone(now, timezone)), timezone);
  return { startDay: day, startTime: time, ...endAfter(day, time, defaultLength) };
}

export function readTimes(event: GroupEvent, timezone: string): EventTimes {
  const { start_at, end_at, event_duration = defaultLength, all_day } = event;
  if (!start_at) return getDefaultTimes(timezone);
  const start = readMoment(start_at, timezone);
  const end = readMoment(end_at ?? getMsecUTC(start_at) + event_duration * minuteMs, timezone);
  return {
    startDay: start.day,
    startTime: start.time,
    endDay: end.day,
    endTime: all_day ? lastMinute : end.time,
  };
}

/** The end moves along: short events keep their length, and those of a day or more their days. */
export function moveStart(
  times: EventTimes,
  change: Partial<Pick<EventTimes, 'startDay' | 'startTime'>>,
): EventTimes {
  const { startDay, startTime } = { ...times, ...change };
  const length = getLength(times);
  if (length >= 0 && length < minutesPerDay)
    return { startDay, startTime, ...endAfter(startDay, startTime, length) };
  const days = countDays(times.startDay, times.endDay);
  return { ...times, startDay, startTime, endDay: adjustEndDate(startDay, Math.max(days, 0)) };
}

/**
 * An event that lasts all day begins with its first day, and ends with its last one. If it ended at
 * midnight, it doesn't reach the next day. `timed` has the times that it gets back afterwards.
 */
export function setAllDay(times: EventTimes, isAllDay: boolean, timed: EventTimes): EventTimes {
  const { startDay, endDay, endTime } = times;
  const days = countDays(startDay, endDay);
  if (isAllDay) {
    const endsAtMidnight = endTime === '0000' && days > 0;
    return {
      startDay,
      startTime: firstMinute,
      endDay: endsAtMidnight ? adjustEndDate(endDay, -1) : endDay,
      endTime: lastMinute,
    };
  }
  const { startTime } = timed;
  if (days > 0) return { ...times, startTime, endTime: timed.endTime };
  const length = getLength(timed);
  const isShort = length >= 0 && length < minutesPerDay;
  return {
    startDay,
    startTime,
    ...endAfter(startDay, startTime, isShort ? length : defaultLength),
  };
}

/** The fields of an event that say when it takes place. */
export const toTimeFields = (
  { startDay, startTime, endDay, endTime }: EventTimes,
  timezone: string,
) => ({
  start_at: getTimestampUTC(startDay, startTime, timezone),
  end_at: getTimestampUTC(endDay, endTime, timezone),
  event_duration: getEventDuration(startDay, startTime, endDay, endTime, timezone),
  timezone,
});

export const EventTimeStatus = { past: 'past', inProgress: 'present', future: 'future' } as const;

export function getEventTimeStatus({ start_at, end_at }: Partial<GroupEvent> = {}) {
  const now = Date.now();
  if (start_at && now < getMsecUTC(start_at)) return EventTimeStatus.future;
  return end_at && now > getMsecUTC(end_at) ? EventTimeStatus.past : EventTimeStatus.inProgress;
}

/** The day and the time of an event, as the clocks show it where it takes place. */
export const formatWhen = ({ start_at, end_at, timezone, all_day }: Partial<GroupEvent>) =>
  dateFormatRange({ startDate: start_at, endDate: end_at, timezone, allDay: all_day });

/** For lists, such as "Today" or "Friday, March 5". Other years are named. */
export function formatSectionHeader({ start_at, timezone }: Partial<GroupEvent>) {
  const day = inZone(start_at, timezone);
  const now = inZone(new Date(), timezone);
  if (day.isSame(now, 'day')) return t('schedule:today');
  if (day.isSame(now.clone().add(1, 'day'), 'day')) return t('schedule:tomorrow');
  return day.format(`${dateFormats.weekday}, MMMM D${day.isSame(now, 'year') ? '' : ', YYYY'}`);
}
