/*
 * Checks how start days become recurrence rules, how stored rules are read back, and how a pledge
 * is split into gifts. The frequencies come from the real hook, rendered with a chosen church time
 * zone, since noon in that zone decides the moment in a rule.
 */
import { renderHook } from '#test';

import { toNumericDay } from '~/kit/dates';
import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import {
  describeRule,
  getFrequencyFromRRule,
  notBeforeToday,
  today,
  useFrequencies,
} from './frequencies';
import { getPledgeRecurrenceAmounts } from './getPledgeRecurrenceAmounts';

async function frequenciesIn(timezone: string) {
  const shellData = { ...defaultShellData, org: { timezone } };
  const { result } = await renderHook(useFrequencies, {
    wrapper: ({ children }) => ShellContextProvider({ shellData, children }),
  });
  return result.current;
}

// Twice a month pairs the start day with one 14 days away: 14 gives 28, and 31 gives 17. The start
// day stays first in the rule.
test.each([
  ['weekly', '01/15/2027', 'FREQ=WEEKLY;INTERVAL=1;BYDAY=FR'],
  ['2week', '01/15/2027', 'FREQ=WEEKLY;INTERVAL=2;BYDAY=FR'],
  ['monthly', '01/31/2027', 'FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=31'],
  ['semiMonth', '01/14/2027', 'FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=14,28'],
  ['semiMonth', '01/31/2027', 'FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=31,17'],
])('the rule for %s from %s is %s', async (name, startDate, rule) => {
  const frequencies = await frequenciesIn('America/Denver');
  const frequency = frequencies.find(each => each.name === name);
  // Only month and day are read; the expected text has a fixed year, so the rows must start in
  // 2027.
  const [, month, day] = /^(\d+)\/(\d+)/.exec(startDate)!;
  const text = frequency!.rrule!(startDate).toString();
  expect(text).toBe(`DTSTART:2027${month}${day}T190000Z\nRRULE:${rule}`); // noon in Denver
  expect(getFrequencyFromRRule(frequencies, text)).toBe(frequency);
});

// At this moment it is already 02:00 on January 2 in Kiritimati, 14 hours ahead of UTC. "soon" is
// no date, so its comparison is false and today remains.
test('today is the later of the donor’s and the church’s day', () => {
  jest.useFakeTimers({ now: new Date('2027-01-01T12:00:00Z') });
  expect(notBeforeToday('01/01/2027', 'Pacific/Kiritimati')).toBe('01/02/2027');
  expect(notBeforeToday('01/03/2027', 'Pacific/Kiritimati')).toBe('01/03/2027');
  expect(notBeforeToday('soon', 'Pacific/Pago_Pago')).toBe(today());
  jest.useRealTimers();
});

// Noon on January 15 in Auckland is 23:00 on January 14 in UTC, so a rule that mixed the two days
// would start a day off.
test('in New Zealand’s summer, a gift starts on the chosen day', async () => {
  const monthly = (await frequenciesIn('Pacific/Auckland')).find(({ name }) => name === 'monthly');
  // The rule has no end, so the callback stops after the first date.
  const [first] = monthly!.rrule!('01/15/2027').all((_, index) => index < 1);
  expect(toNumericDay(first, 'Pacific/Auckland')).toBe('01/15/2027');
});

// A missing INTERVAL counts as 1, and a frequency that isn't offered is read from the rule's text.
test.each([
  ['DTSTART:20270115T190000Z\nRRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=FR', 'every two weeks'],
  ['DTSTART;TZID=America/Denver:20230715T120000\nRRULE:FREQ=MONTHLY;BYMONTHDAY=15', 'monthly'],
  ['RRULE:FREQ=YEARLY', 'yearly'],
  ['unknown', ''],
])('the rule %j reads "%s"', async (rule, expected) => {
  expect(describeRule(await frequenciesIn('America/Denver'), rule)).toBe(expected);
});

// Each gift is rounded up to a cent so that the pledge is reached: 100 over 3 gifts is 33.34 each,
// 100.02 in all. The end day counts, hence 4 gifts up to January 22. The monthly row expects a
// gift for each month from January to May, though February and April have no 31st.
test.each([
  // [frequency, total, start, end, each gift, all gifts, count]
  ['weekly', 100, '01/01/2027', '01/20/2027', '33.34', '100.02', 3],
  ['weekly', 100, '01/01/2027', '01/22/2027', '25.00', '100.00', 4],
  ['weekly', '1,000', '01/01/2027', '02/12/2027', '142.86', '1000.02', 7],
  ['weekly', 1.1, '01/01/2027', '01/14/2027', '0.55', '1.10', 2],
  ['monthly', 500, '01/31/2027', '05/31/2027', '100.00', '500.00', 5],
  ['weekly', 100, '01/10/2027', '01/01/2027', '0.00', '0.00', 0],
])('splits a pledge: %s, %s from %s to %s', async (name, total, start, end, each, all, count) => {
  const frequency = (await frequenciesIn('America/Denver')).find(one => one.name === name)!;
  expect(getPledgeRecurrenceAmounts(frequency, total, start, end)).toEqual({
    eachGiftAmount: each,
    totalGiftAmount: all,
    totalGiftCount: count,
  });
});
