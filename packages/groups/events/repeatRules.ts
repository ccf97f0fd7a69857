import type { TFunction } from 'i18next';

import { dateFormats, getDeviceTimeZone, inZone, type MomentInput } from '~/kit/dates';
import i18n from '~/kit/i18n';
import { weekdays } from '~/listItems/groupSchedule';

import { getGroupEventFrequencyFromRRule } from '../repetition';
import { adjustEndDate, countDays, type EventTimes, readMoment, toTime } from './eventTimes';

const { t } = i18n;

/** The parts of the line RRULE of iCalendar, by their names. */
type Rule = Record<string, string>;

const prefix = 'RRULE:';
const readRule = (line: string): Rule =>
  Object.fromEntries(
    line
      .replace(prefix, '')
      .split(';')
      .filter(Boolean)
      .map(part => part.split('=')),
  );
const writeRule = (rule: Rule) =>
  prefix +
  Object.entries(rule)
    .map(part => part.join('='))
    .join(';');

/** "MO" for a Monday. */
const codeOf = (day: Date) => ['SU', 'MO', 'TU', 'WE', 'TH', 'FR', 'SA'][day.getDay()];

/** 1 for the first seven days. */
export const getWeekNumberInMonth = (day: Date) => Math.floor((day.getDate() + 6) / 7);

const ordinal = (count: number) => t('common:key', { count, ordinal: true });

interface Frequency {
  /** The rule for an event on this day, which is in this week of its month. */
  toRule(day: Date, week: number): Rule;
  /** Matches such a rule with its parts in alphabetical order, whatever the day. */
  pattern: RegExp;
  text: string;
  getValues?(day: { weekday: string; month: string; date: number; week: number }): object;
}

/** How events can repeat, in the order of the menu. */
const frequencies: Record<string, Frequency> = {
  daily: {
    toRule: () => ({ FREQ: 'DAILY' }),
    pattern: /^FREQ=DAILY$/,
    text: 'frequency_daily',
  },
  weekly: {
    toRule: day => ({ FREQ: 'WEEKLY', BYDAY: codeOf(day) }),
    pattern: /^BYDAY=[A-Z]{2};FREQ=WEEKLY$/,
    text: 'frequency_every_interval_week_on_selected_day_one',
    getValues: ({ weekday }) => ({ weekday }),
  },
  every_interval_week_on: {
    toRule: day => ({ FREQ: 'WEEKLY', BYDAY: codeOf(day), INTERVAL: '2' }),
    pattern: /^BYDAY=[A-Z]{2};FREQ=WEEKLY;INTERVAL=2$/,
    text: 'frequency_every_interval_week_on_selected_day_other',
    getValues: ({ weekday }) => ({ weekday, count: 2 }),
  },
  monthly_on_selected_day: {
    toRule: (day, week) => ({ FREQ: 'MONTHLY', BYDAY: `+${week}${codeOf(day)}` }),
    pattern: /^BYDAY=\+?[1-5][A-Z]{2};FREQ=MONTHLY$/,
    text: 'frequency_monthly_on',
    getValues: ({ weekday, week }) => ({ weekday, weekNumberOrdinal: ordinal(week) }),
  },
  annually_on_month_day: {
    toRule: day => ({
      FREQ: 'YEARLY',
      BYMONTH: String(day.getMonth() + 1),
      BYMONTHDAY: String(day.getDate()),
    }),
    pattern: /^BYMONTH=\d+;BYMONTHDAY=\d+;FREQ=YEARLY$/,
    text: 'frequency_annually_on_month_day',
    getValues: ({ month, date }) => ({ month, dayOrdinal: ordinal(date) }),
  },
};

export const never = 'never';
export const repeatFrequencies = [never, ...Object.keys(frequencies)];

/** How an event repeats, as people choose it. */
export interface RepeatSetting {
  /** One of `repeatFrequencies`, or the word of a rule that only other programs write. */
  frequency: string;
  /** The last day. */
  stopEventDate?: Date;
}

const isSameDay = (one?: Date, other?: Date) => one?.toDateString() === other?.toDateString();

/** "20270131T193000" for a day and a time such as "1930". */
export const formatDateForRules = (day: Date, time = '0000') =>
  `${inZone(day).locale('en').format('YYYYMMDD')}T${time}00`;

/** Reads such a text. Other programs may write only the day. */
function parseTime(text: string) {
  const numbers = (text.match(/^\d{4}|\d\d/g) ?? []).map(Number);
  const [year, month, date, hours = 0, minutes = 0, seconds = 0] = numbers;
  return new Date(year, month - 1, date, hours, minutes, seconds);
}

/** What the line RRULE says. */
export interface ParsedRepeatRule extends RepeatSetting {
  /** "FR" for Fridays, or "3-15" for each March 15. */
  dayOfWeek?: string;
  /** 2 for every second week. */
  interval?: number;
  /** 3 for the third Friday of each month. */
  weekNumberInMonth?: number;
}

/** Reads the line RRULE. Undefined if the event doesn't repeat. */
export function parseRRule(line = ''): ParsedRepeatRule | undefined {
  const { UNTIL, ...rule } = readRule(line);
  const { FREQ, INTERVAL, BYDAY, BYMONTH, BYMONTHDAY } = rule;
  if (!FREQ) return undefined;
  if (INTERVAL === '1') delete rule.INTERVAL;
  const parts = Object.keys(rule)
    .sort()
    .map(name => `${name}=${rule[name]}`)
    .join(';');
  const frequency = Object.keys(frequencies).find(name => frequencies[name].pattern.test(parts));
  const [, week, weekday] = /^\+?(\d)([A-Z]{2})$/.exec(BYDAY) ?? [];
  const isMonthly = frequency === 'monthly_on_selected_day';
  const isYearly = frequency === 'annually_on_month_day';
  return {
    frequency: frequency ?? FREQ,
    stopEventDate: UNTIL ? parseTime(UNTIL) : undefined,
    interval: INTERVAL ? Number(INTERVAL) : undefined,
    dayOfWeek: isMonthly ? weekday : isYearly ? `${BYMONTH}-${BYMONTHDAY}` : BYDAY,
    weekNumberInMonth: isMonthly ? Number(week) : undefined,
  };
}

/**
 * The line RRULE for an event that starts on this day, with the stop date only if `stopOption` is 1. Empty
 * if the event doesn't repeat. All times are on the clocks of the event's time zone, so the line needs none.
 */
export function generateRRule(
  frequency: string,
  startDate: Date,
  stopDate: Date | undefined,
  stopOption: number,
  _timezone: string,
  weekNumberInMonth: number,
) {
  const rule = frequencies[frequency]?.toRule(startDate, weekNumberInMonth);
  if (!rule) return '';
  const hasEnd = stopOption === 1 && stopDate && !isNaN(stopDate.valueOf());
  const UNTIL = hasEnd && formatDateForRules(stopDate, toTime(stopDate));
  return writeRule({ ...rule, ...(UNTIL && { UNTIL }) });
}

/** For example "Weekly on Friday until March 05, 2027". Undefined for the rules of other programs. */
export function generateFrequencyMessage(
  frequency: string,
  startDate: MomentInput,
  stopDate: Date | undefined,
  weekNumberInMonth: number | undefined,
  t: TFunction<('messaging' | 'groups')[]>,
  timezone = 'utc',
) {
  if (frequency === never) return t('messaging:never');
  const { text, getValues } = frequencies[frequency] ?? {};
  if (!text) return undefined;
  const day = inZone(startDate, timezone);
  const values = getValues?.({
    weekday: day.format(dateFormats.weekday),
    month: day.format(dateFormats.month),
    date: day.date(),
    week: weekNumberInMonth ?? 1,
  });
  const stopText = stopDate && inZone(stopDate).format('MMMM DD, YYYY');
  const key = `groups:${text}${stopText ? '_until' : ''}`;
  const texts = { ...values, stopDate: stopText } as { stopDate: string };
  return t(key as 'groups:frequency_daily_until', texts);
}

/** How an event repeats by its iCalendar lines. Without a time zone, `start` is a day of the device. */
export function describeRules(
  rules: readonly string[],
  start: MomentInput,
  timezone?: string | null,
) {
  const rule = parseRRule(rules[1]) ?? { frequency: never };
  const { frequency, stopEventDate, weekNumberInMonth } = rule;
  const zone = timezone || getDeviceTimeZone();
  const t = i18n.getFixedT(null, ['messaging', 'groups']);
  return (
    generateFrequencyMessage(frequency, start, stopEventDate, weekNumberInMonth, t, zone) ??
    getGroupEventFrequencyFromRRule(rules)
  );
}

// Changing a series

interface Repetition {
  /** When the date takes place that people see in the form. */
  times: EventTimes;
  repeat: RepeatSetting;
}

/** When the first date of a series starts. Other programs may write it in UTC. */
function parseStart(line: string, timezone: string) {
  const [, zone = timezone, day, time, isUTC] =
    /^DTSTART(?:;TZID=([^:]+))?:(\d{8})T(\d{4})\d\d(Z?)$/.exec(line) ?? [];
  if (!day) return undefined;
  if (isUTC) return { zone, ...readMoment(`${day}T${time}Z`, zone) };
  return { zone, day: parseTime(`${day}T120000`), time };
}

/** The days of a rule move along with a date of the series. */
function moveRule(rule: Rule, day: Date, days: number): Rule {
  const moved = { ...rule };
  const moveWeekday = (code: string) =>
    weekdays[(((weekdays.indexOf(code as 'MO') + days) % 7) + 7) % 7] ?? code;
  const isLastWeek = adjustEndDate(day, 7).getMonth() !== day.getMonth();
  const week = rule.BYDAY?.startsWith('-1') && isLastWeek ? '-1' : `+${getWeekNumberInMonth(day)}`;
  if (/^[+-]?\d[A-Z]{2}$/.test(rule.BYDAY)) moved.BYDAY = week + codeOf(day);
  else if (rule.BYDAY) moved.BYDAY = rule.BYDAY.replace(/[A-Z]{2}/g, moveWeekday);
  if (/^\d+$/.test(rule.BYMONTHDAY)) moved.BYMONTHDAY = String(day.getDate());
  if (/^\d+$/.test(rule.BYMONTH)) moved.BYMONTH = String(day.getMonth() + 1);
  return moved;
}

/**
 * The iCalendar lines of an event after a change. Only what people have changed differs from the stored
 * lines, because other programs write rules that our form can't show. Empty if the event doesn't repeat, or
 * if the stored lines must stay as they are, because the form can't read them.
 */
export function changeRules(
  stored: readonly string[],
  before: Repetition,
  { times, repeat }: Repetition,
  timezone: string,
): string[] {
  const [first = '', line = ''] = stored;
  const start = parseStart(first, timezone);
  const { frequency, stopEventDate } = repeat;
  if (frequency !== before.repeat.frequency) {
    const day = times.startDay;
    const week = getWeekNumberInMonth(day);
    const stopOption = stopEventDate ? 1 : 0;
    const rule = generateRRule(frequency, day, stopEventDate, stopOption, timezone, week);
    const opened = formatDateForRules(day, times.startTime);
    return rule ? [`DTSTART;TZID=${timezone}:${opened}`, rule] : [];
  }
  if (!parseRRule(line)) return [];

  const days = countDays(before.times.startDay, times.startDay);
  const rule = days ? moveRule(readRule(line), times.startDay, days) : readRule(line);
  if (!isSameDay(stopEventDate, before.repeat.stopEventDate)) {
    delete rule.UNTIL;
    delete rule.COUNT;
    if (stopEventDate) rule.UNTIL = formatDateForRules(stopEventDate);
  } else if (days && stopEventDate && countDays(stopEventDate, times.startDay) > 0) {
    rule.UNTIL = formatDateForRules(times.startDay); // the last date has moved to a later day
  }
  if (!start) return [first, writeRule(rule)];
  const day = adjustEndDate(start.day, days);
  const time = times.startTime === before.times.startTime ? start.time : times.startTime;
  return [`DTSTART;TZID=${start.zone}:${formatDateForRules(day, time)}`, writeRule(rule)];
}

/** Whether lines from `changeRules` say when the dates of a series begin. */
export const haveTimes = ([first = '']: readonly string[], timezone: string) =>
  Boolean(parseStart(first, timezone));

/** Ends a series with the date that people see in the form. */
export function endRules([first, line]: readonly string[], { startDay, startTime }: EventTimes) {
  const rule: Rule = { ...readRule(line), UNTIL: formatDateForRules(startDay, startTime) };
  delete rule.COUNT;
  return [first, writeRule(rule)];
}

/** The first date of a series, which its other dates follow. It is as long as the given one. */
export function getFirstTimes(
  [first = '']: readonly string[],
  times: EventTimes,
  timezone: string,
): EventTimes {
  const startDay = parseStart(first, timezone)?.day ?? times.startDay;
  const endDay = adjustEndDate(startDay, countDays(times.startDay, times.endDay));
  return { ...times, startDay, endDay };
}
