import { Frequency, RRule } from 'rrule';

import { type Moment, noonOf } from '~/kit/dates';

/** The day at noon in the organisation's time zone: scheduled gifts are charged at this time. */
export const getMomentAtNoon = noonOf;

/** The date library counts weekdays from Sunday, the rules count them from Monday. */
export const momentWeekdayToRRuleWeekday = (weekday: number) => (weekday + 6) % 7;

/**
 * Rules count days in UTC, where it is still the day before at noon in New Zealand's summer. There, a
 * gift is charged an hour later, on the right day.
 */
const startOn = (noon: Moment) =>
  new Date(Math.max(noon.valueOf(), Date.UTC(noon.year(), noon.month(), noon.date())));

// keep the order of these options: the donations service expects it in the text of the rule

export const repeatWeekly = (noon: Moment, interval: number) =>
  new RRule({
    freq: Frequency.WEEKLY,
    interval,
    byweekday: momentWeekdayToRRuleWeekday(noon.day()),
    dtstart: startOn(noon),
  });

export const repeatMonthly = (noon: Moment, days: number | number[]) =>
  new RRule({
    freq: Frequency.MONTHLY,
    interval: 1,
    bymonthday: days,
    dtstart: startOn(noon),
  });
