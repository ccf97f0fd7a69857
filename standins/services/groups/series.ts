import moment from 'moment-timezone';
import rrule from 'rrule';

import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import { type GroupEvent, pickShared, type SharedFields } from './event-records.ts';

/** A repeating event: a record in `fixtures/group-series.json`. */
export interface Series extends SharedFields {
  id: string;
  /** In fixtures: the start of the first date, from which the line DTSTART is made. */
  first?: string;
  /** The lines DTSTART and RRULE of iCalendar. Fixtures have only the second one. */
  repetition_rules: string[];
  /** In minutes. */
  event_duration: number;
  /** The days whose dates were deleted alone. */
  deleted?: string[];
}

const wallClock = 'YYYYMMDDTHHmmss';
/** How far ahead the dates of a series exist. */
const daysAhead = 400;

export const toText = (time: moment.Moment) => time.utc().format('YYYY-MM-DDTHH:mm:ss[Z]');

/** Reads the rules of a series. Throws a 400 if a calendar couldn't read them, either. */
function parseRules([startLine = '', ruleLine = '']: string[]) {
  const [, zone, start] = /^DTSTART;TZID=([^:]+):(\d{8}T\d{6})$/.exec(startLine) ?? [];
  if (!moment.tz.zone(zone ?? '') || !ruleLine.startsWith('RRULE:FREQ='))
    throw new HttpError(400, 'The repetition rules must be the lines DTSTART and RRULE.');
  const options = rrule.RRule.parseString(ruleLine.slice('RRULE:'.length));
  options.until?.setUTCHours(23, 59, 59); // the last day counts whole
  const dtstart = moment.utc(start, wallClock).toDate();
  return { zone, rule: new rrule.RRule({ ...options, dtstart }), dtstart };
}

/** The starts of all dates, by their days in the time zone of the event. */
function datesOf({ repetition_rules, deleted = [] }: Series) {
  const { zone, rule, dtstart } = parseRules(repetition_rules);
  const end = moment().add(daysAhead, 'days').toDate();
  const dates = rule.between(dtstart, end, true).map(date => {
    const local = moment.utc(date).format(wallClock); // the library has no time zones
    return [local.slice(0, 8), moment.tz(local, wallClock, zone)] as const;
  });
  return new Map(dates.filter(([day]) => !deleted.includes(day)));
}

/**
 * Brings the dates of a series in line with its rules. Only dates ahead are added, moved or dropped. A
 * day that stays keeps its id.
 */
export function updateDates(data: Fixtures, series: Series, isNew = false): void {
  const { id, event_duration } = series;
  const shared = pickShared(series);
  const events = data.list<GroupEvent>('group-events');
  const now = moment();
  const isAhead = ({ start_at }: GroupEvent) => now.isBefore(start_at);
  const wanted = datesOf(series);
  const known = new Map(events.filter(one => one.series === id).map(one => [one.day, one]));

  for (const [day, event] of known) {
    Object.assign(event, shared);
    if (isAhead(event) && !wanted.has(day!)) events.splice(events.indexOf(event), 1);
  }
  for (const [day, start] of wanted) {
    const event = known.get(day);
    if (event ? !isAhead(event) : !isNew && !now.isBefore(start)) continue;
    const times = {
      start_at: toText(start.clone()),
      end_at: toText(start.clone().add(event_duration, 'minutes')),
    };
    if (event) Object.assign(event, times);
    else events.push({ id: `${id}-${day}`, series: id, day, ...shared, ...times });
  }
}

/** Writes the missing line DTSTART of series from the fixtures, and adds their dates. */
export function prepareSeries(data: Fixtures): void {
  for (const series of data.list<Series>('group-series')) {
    if (!series.first) continue;
    const start = moment.tz(series.first, series.timezone).format(wallClock);
    series.repetition_rules.unshift(`DTSTART;TZID=${series.timezone}:${start}`);
    delete series.first;
    updateDates(data, series, true);
  }
}
