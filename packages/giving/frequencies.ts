import { RRule } from 'rrule';

import { inZone, noonOf, toNumericDay } from '~/kit/dates';

import { useTimeZone } from './hooks/useTimeZone';
import { getMomentAtNoon, repeatMonthly, repeatWeekly } from './recurrence';

export const frequencyNames = ['once', 'weekly', 'monthly', '2week', 'semiMonth'] as const;
export type FrequencyName = (typeof frequencyNames)[number];

/** How often a gift repeats. */
export interface GivingFrequency {
  name: FrequencyName;
  /** The key of a text. */
  label: `giving:frequency${'Once' | 'Weekly' | 'Monthly' | '2week' | 'SemiMonth'}`;
  /** The rule for a gift that starts on a day such as "01/31/2027". One-time gifts have none. */
  rrule?(startDate: string): RRule;
}

/** In the order in which they are shown. The first one is the default. */
const createFrequencies = (timeZone?: string): GivingFrequency[] => {
  const noon = (startDate: string) => getMomentAtNoon(startDate, timeZone);
  return [
    { name: 'once', label: 'giving:frequencyOnce' },
    {
      name: 'weekly',
      label: 'giving:frequencyWeekly',
      rrule: startDate => repeatWeekly(noon(startDate), 1),
    },
    {
      name: 'monthly',
      label: 'giving:frequencyMonthly',
      rrule: startDate => repeatMonthly(noon(startDate), noon(startDate).date()),
    },
    {
      name: '2week',
      label: 'giving:frequency2week',
      rrule: startDate => repeatWeekly(noon(startDate), 2),
    },
    {
      name: 'semiMonth',
      label: 'giving:frequencySemiMonth',
      rrule(startDate) {
        const day = noon(startDate).date();
        return repeatMonthly(noon(startDate), [day, day > 14 ? day - 14 : day + 14]);
      },
    },
  ];
};

export const useFrequencies = () => createFrequencies(useTimeZone());

const countOf = (days?: unknown) => (Array.isArray(days) ? days.length : 1);

function readRule(ruleText: string) {
  try {
    return RRule.fromString(ruleText).origOptions;
  } catch {
    return undefined;
  }
}

/** Finds the frequency for the stored rule of a scheduled gift. Undefined if none matches. */
export function getFrequencyFromRRule(frequencies: GivingFrequency[], ruleText: string) {
  const stored = readRule(ruleText);
  if (!stored) return undefined;
  return frequencies.find(({ rrule }) => {
    const options = rrule?.('01/01/2027').origOptions;
    return (
      options?.freq === stored.freq &&
      options?.interval === (stored.interval ?? 1) &&
      countOf(options?.bymonthday) === countOf(stored.bymonthday)
    );
  });
}

const adjectives: Record<FrequencyName, string> = {
  once: 'one-time',
  weekly: 'weekly',
  monthly: 'monthly',
  '2week': 'every two weeks',
  semiMonth: 'twice a month',
};

export const frequencyAdjective = (name: string) => adjectives[name as FrequencyName] ?? '';

/** Reads a frequency that donors can't select here, such as "yearly", from a rule. */
const getOtherFrequency = (ruleText: string) =>
  /FREQ=(\w+)/.exec(ruleText)?.[1].toLowerCase() ?? '';

/** How often a scheduled gift repeats, as in "every two weeks". */
export const describeRule = (frequencies: GivingFrequency[], ruleText: string) =>
  frequencyAdjective(getFrequencyFromRRule(frequencies, ruleText)?.name ?? '') ||
  getOtherFrequency(ruleText);

/** Today in the device's time zone, as in "01/31/2027". */
export const today = () => toNumericDay(new Date());

/**
 * The date itself, or today if it is past or invalid. A page can stay open for days. If the next day
 * has begun in the church's time zone, that day counts: the first gift would otherwise be left out.
 */
export const notBeforeToday = (date: string, timeZone?: string) =>
  [toNumericDay(new Date(), timeZone), date].reduce(
    (latest, day) => (noonOf(day).valueOf() > noonOf(latest).valueOf() ? day : latest),
    today(),
  );

export function formatStartDate(date: string) {
  if (date === today()) return 'Starts today';
  if (date === toNumericDay(inZone(new Date()).add(1, 'day'))) return 'Starts tomorrow';
  return `Starts on ${date}`;
}
