import { Frequency, type Options, RRule } from 'rrule';

import { type Moment, noonOf } from '~/kit/dates';

/** The day at noon in the organisation's time zone: scheduled gifts are charged at this time. */
export const getMomentAtNoon = noonOf;

/** The date library counts weekdays from Sunday, the rules count them from Monday. */
export const momentWeekdayToRRuleWeekday = (weekday: number) => (weekday + 6) % 7;

/** Without an interval, the rule would have no "INTERVAL=1", which the donations service expects. */
const createRule = (noon: Moment, options: Partial<Options>) =>
  new RRule({ interval: 1, dtstart: noon.toDate(), ...options });

export const repeatWeekly = (noon: Moment, interval: number) =>
  createRule(noon, {
    freq: Frequency.WEEKLY,
    interval,
    byweekday: momentWeekdayToRRuleWeekday(noon.day()),
  });

export const repeatMonthly = (noon: Moment, days: number | number[]) =>
  createRule(noon, { freq: Frequency.MONTHLY, bymonthday: days });
