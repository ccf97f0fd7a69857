/*
 * Checks that repeat choices, RRULE lines and texts agree, and that an edit leaves the rest of a
 * series alone. The first table writes a rule with `generateRRule`, reads it back with
 * `parseRRule` and puts it into words. Later tests start from stored lines, compare the form
 * before and after a change, and expect the lines DTSTART and RRULE from `changeRules` or
 * `endRules`.
 */
import i18n from '~/kit/i18n';

import type { EventTimes } from './eventTimes';
import {
  changeRules,
  describeRules,
  endRules,
  generateFrequencyMessage,
  generateRRule,
  never,
  parseRRule,
  repeatFrequencies,
} from './repeatRules';

const timezone = 'Pacific/Auckland';
/**
 * Months count from 1 here, so `at(19)` is 19 March 2027, the third Friday of its month.
 */
const at = (day: number, startTime = '1900', month = 3): EventTimes => {
  const date = new Date(2027, month - 1, day, 12);
  return { startDay: date, startTime, endDay: date, endTime: '2100' };
};
const stopEventDate = new Date(2027, 4, 5);
const t = i18n.getFixedT(null, ['messaging', 'groups']);

test.each([
  ['daily', 'FREQ=DAILY', 'Daily', {}],
  ['weekly', 'FREQ=WEEKLY;BYDAY=FR', 'Weekly on Friday', { dayOfWeek: 'FR' }],
  [
    'every_interval_week_on',
    'FREQ=WEEKLY;BYDAY=FR;INTERVAL=2',
    'Every 2 weeks on Friday',
    { dayOfWeek: 'FR', interval: 2 },
  ],
  [
    'monthly_on_selected_day',
    'FREQ=MONTHLY;BYDAY=+3FR',
    'Monthly on the 3rd Friday',
    { dayOfWeek: 'FR', weekNumberInMonth: 3 },
  ],
  [
    'annually_on_month_day',
    'FREQ=YEARLY;BYMONTH=3;BYMONTHDAY=19',
    'Annually on March 19th',
    { dayOfWeek: '3-19' },
  ],
])('the choice “%s” becomes the rule “%s”, and is read from it', (frequency, rule, text, parts) => {
  const day = at(19).startDay;
  const write = (stopDate?: Date) => generateRRule(frequency, day, stopDate, 1, timezone, 3);
  const describe = (stopDate?: Date) => generateFrequencyMessage(frequency, day, stopDate, 3, t);
  expect(repeatFrequencies).toContain(frequency);
  expect(write()).toBe(`RRULE:${rule}`);
  // `toEqual` ignores undefined properties, so `parts` lists just the fields that this rule fills.
  expect(parseRRule(write())).toEqual({ frequency, ...parts });
  expect(describe()).toBe(text);
  expect(write(stopEventDate)).toBe(`RRULE:${rule};UNTIL=20270505T000000`);
  expect(parseRRule(write(stopEventDate))).toEqual({ frequency, stopEventDate, ...parts });
  expect(describe(stopEventDate)).toBe(`${text} until May 05, 2027`);
});

test('an event that never repeats has no rule', () => {
  expect(generateRRule(never, at(19).startDay, stopEventDate, 1, timezone, 3)).toBe('');
  expect(generateFrequencyMessage(never, at(19).startDay, stopEventDate, 3, t)).toBe('Never');
  expect(parseRRule('')).toBeUndefined();
});

test('a rule of another program has a text of its own', () => {
  const rules = [
    'DTSTART;TZID=America/Denver:20270305T190000',
    'RRULE:FREQ=WEEKLY;BYDAY=FR;INTERVAL=3',
  ];
  // INTERVAL=3 fits no pattern, so the frequency is read as plain WEEKLY, which has no text of
  // ours. `describeRules` then falls back to a text made from the rules alone.
  expect(describeRules(rules, '2027-03-06T02:00:00Z', 'America/Denver')).toBe(
    'Every 3 weeks on Friday',
  );
});

const start = `DTSTART;TZID=${timezone}:20260302T190000`;

// people see the date on Friday, 19 March
test.each<
  [string, string, Partial<{ times: EventTimes; frequency: string; stop: Date }>, string[]]
>([
  [
    'a new title',
    'FREQ=WEEKLY;BYDAY=MO,WE;INTERVAL=3',
    {},
    [start, 'FREQ=WEEKLY;BYDAY=MO,WE;INTERVAL=3'],
  ],
  [
    'a new time',
    'FREQ=WEEKLY;BYDAY=FR;INTERVAL=3',
    { times: at(19, '1830') },
    [start.replace('T1900', 'T1830'), 'FREQ=WEEKLY;BYDAY=FR;INTERVAL=3'],
  ],
  [
    'the day after',
    'FREQ=WEEKLY;BYDAY=FR,SU',
    { times: at(20) },
    [start.replace('0302T', '0303T'), 'FREQ=WEEKLY;BYDAY=SA,MO'],
  ],
  [
    'the day after two of the month',
    'FREQ=MONTHLY;BYDAY=1FR,3FR',
    { times: at(20) },
    [start.replace('0302T', '0303T'), 'FREQ=MONTHLY;BYDAY=1SA,3SA'],
  ],
  [
    'another day of the month',
    'FREQ=MONTHLY;BYDAY=+3FR',
    { times: at(10) },
    [start.replace('20260302', '20260221'), 'FREQ=MONTHLY;BYDAY=+2WE'],
  ],
  [
    'a later last date',
    'FREQ=WEEKLY;BYDAY=FR;UNTIL=20270319T000000',
    { times: at(20), stop: at(19).startDay },
    [start.replace('0302T', '0303T'), 'FREQ=WEEKLY;BYDAY=SA;UNTIL=20270320T000000'],
  ],
  [
    'an end',
    'FREQ=WEEKLY;BYDAY=MO,WE;COUNT=9',
    { stop: stopEventDate },
    [start, 'FREQ=WEEKLY;BYDAY=MO,WE;UNTIL=20270505T000000'],
  ],
  [
    'another frequency',
    'FREQ=WEEKLY;BYDAY=MO,WE;INTERVAL=3',
    { frequency: 'weekly' },
    [start.replace('20260302', '20270319'), 'FREQ=WEEKLY;BYDAY=FR'],
  ],
])('%s changes only its own part of a series', (_, rule, change, [newStart, newRule]) => {
  const stored = [start, `RRULE:${rule}`];
  const repeat = parseRRule(stored[1])!;
  // What a row leaves out stays as stored. In “a later last date” the stop is at noon and the
  // stored one at midnight, but only days are compared, so that is no change.
  const changed = {
    times: change.times ?? at(19),
    repeat: {
      frequency: change.frequency ?? repeat.frequency,
      stopEventDate: change.stop ?? repeat.stopEventDate,
    },
  };
  // A move shifts the first date by as many days: from 19 to 10 March is -9, so 2 March 2026
  // becomes 21 February. 10 March 2027 is a second Wednesday, hence +2WE. A new frequency instead
  // starts the series on the date in the form.
  expect(changeRules(stored, { times: at(19), repeat }, changed, timezone)).toEqual([
    newStart,
    `RRULE:${newRule}`,
  ]);
});

test('a series that began in UTC keeps its hour, and can end with any of its dates', () => {
  const stored = ['DTSTART:20260302T060000Z', 'RRULE:FREQ=WEEKLY;BYDAY=MO;COUNT=90'];
  const form = { times: at(19), repeat: parseRRule(stored[1])! };
  // The same form twice means no change. Auckland is 13 hours ahead of UTC in March, so 06:00
  // becomes 19:00 on the same day.
  const rules = changeRules(stored, form, form, timezone);
  expect(rules).toEqual([start, stored[1]]);
  // COUNT gives way to UNTIL, which carries the start time so that the shown date still belongs to
  // the series.
  expect(endRules(rules, at(19))[1]).toBe('RRULE:FREQ=WEEKLY;BYDAY=MO;UNTIL=20270319T190000');
});

test('a series keeps a start that the form can’t read', () => {
  const stored = ['DTSTART;VALUE=DATE:20260302', 'RRULE:FREQ=WEEKLY;BYDAY=MO'];
  const form = { times: at(19), repeat: parseRRule(stored[1])! };
  // A start without a time of day can't be parsed, so its line is handed back untouched.
  expect(changeRules(stored, form, form, timezone)).toEqual(stored);
});
