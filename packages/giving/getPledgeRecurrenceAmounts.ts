import { Frequency, RRule } from 'rrule';

import { type Moment, noonOf } from '~/kit/dates';

import type { GivingFrequency } from './frequencies';
import { centsPerDollar } from './money';

/** The same date in UTC, because the rule library reads the day of the month in UTC. */
const inUTC = (noon: Moment, hour = 12) =>
  new Date(Date.UTC(noon.year(), noon.month(), noon.date(), hour));

/** Splits a pledge into equal recurring gifts. Dates are written as in "01/31/2027". */
export function getPledgeRecurrenceAmounts(
  frequency: GivingFrequency,
  totalAmount: number | string,
  startDate: string,
  endDate: string,
) {
  const start = noonOf(startDate);
  const options = { ...frequency.rrule!(startDate).origOptions, dtstart: inUTC(start) };
  const isMonthly = options.freq === Frequency.MONTHLY;
  if (isMonthly && start.date() > 28) {
    // counted from the end of the month, because shorter months lack this day
    const fromEnd = start.date() - start.daysInMonth() - 1;
    const [, ...secondDay] = [options.bymonthday].flat() as number[];
    options.bymonthday = [fromEnd, ...secondDay];
  }

  const end = inUTC(noonOf(endDate), 24);
  const totalGiftCount = new RRule(options).between(inUTC(start, 0), end, true).length;
  const cents = Math.round(Number(String(totalAmount).replaceAll(',', '')) * centsPerDollar);
  const eachGift = totalGiftCount && Math.ceil(cents / totalGiftCount);
  return {
    eachGiftAmount: (eachGift / centsPerDollar).toFixed(2),
    totalGiftAmount: ((eachGift * totalGiftCount) / centsPerDollar).toFixed(2),
    totalGiftCount,
  };
}
