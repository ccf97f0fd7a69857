import { dateFormats, dateFormatter, inZone, type Moment } from '~/kit/dates';
import type { ReadingPlanDay, ReadingPlanRecord } from '~/service/ReadingPlanService';

import type { BibleData } from '../deviceStorage';

export interface PlanDay {
  /** Midnight in the device's time zone. */
  date: Moment;
  /** The passages of the day, joined by commas. Empty if the plan names none. */
  osis: string;
  /** The passages as text: "Genesis 1:1–5". */
  reference: string;
}

/** A plan that started longer ago repeats each year. */
const maxAgeDays = 365;

/** The first day of the plan, or the last anniversary of that day if the plan is old. */
function getStart(firstDay: string, now: Moment) {
  const start = inZone(firstDay.slice(0, 'YYYY-MM-DD'.length)).startOf('day');
  if (now.diff(start, 'days') <= maxAgeDays) return start;
  start.year(now.year());
  return start.isBefore(now) ? start : start.subtract(1, 'year');
}

const osisOf = ({ passages }: ReadingPlanDay) =>
  (passages ?? [])
    .flatMap(({ osis }) => osis ?? [])
    .join(',')
    .replaceAll(':', '.')
    .replaceAll('..', '.');

const referenceOf = ({ passages }: ReadingPlanDay) =>
  (passages ?? []).flatMap(({ reference }) => reference ?? []).join(', ');

/** The days of a plan until today, the last one first. Before its start a plan has one day. */
export function formatPlanDays(
  { start_date: firstDay, days = [] }: ReadingPlanRecord,
  now = inZone(undefined),
): PlanDay[] {
  if (!firstDay) throw new Error('Reading plan missing start_date');
  const start = getStart(firstDay, now);
  const daysUntilToday = Math.max(1, now.diff(start, 'days') + 1);
  return days
    .slice(0, daysUntilToday)
    .map((day, index) => ({
      date: start.clone().add(index, 'days'),
      osis: osisOf(day),
      reference: referenceOf(day),
    }))
    .reverse();
}

/** "Monday, March 4" */
export const titleOf = ({ date }: PlanDay) =>
  dateFormatter(date, `${dateFormats.weekday}, ${dateFormats.month} ${dateFormats.dayOfMonth}`);

const hourMs = 3_600_000;

const keyEnd = ({ osis }: PlanDay, planId: string) => `-${osis}-${planId}`;

/** The key under which a day is marked as read. It contains the time of the day's midnight. */
export const markKeyOf = (day: PlanDay, planId: string) =>
  day.date.toISOString() + keyEnd(day, planId);

/** Whether the user has marked the day as read, in any time zone. */
export function isDayRead(day: PlanDay, planId: string, marks: BibleData['readingPlanProgress']) {
  const end = keyEnd(day, planId);
  const midnightUtc = day.date.clone().utc(true).valueOf();
  return Object.keys(marks).some(key => {
    if (!key.endsWith(end)) return false;
    const hoursLater = (Date.parse(key.slice(0, -end.length)) - midnightUtc) / hourMs;
    // time zones reach from UTC+14, where the day begins first, to UTC-12
    return hoursLater >= -14 && hoursLater <= 12;
  });
}
