/*
 * Checks which days of a plan are listed at a given time, how passages are joined and which marks
 * count for a day. The days come newest first, so index 0 is the latest one.
 */
import { inZone } from '~/kit/dates';

import { formatPlanDays, isDayRead, markKeyOf } from './planDays';

/**
 * One complete passage, one without a reference and an empty one, which must leave no stray comma.
 */
const passages = [{ osis: 'Gen.1:1-Gen.1:5', reference: 'Genesis 1:1–5' }, { osis: 'Matt.1' }, {}];
const plan = { start_date: '2026-03-01T00:00:00Z', days: Array(20).fill({ passages }) };

const daysOn = (now: string, start = plan.start_date) =>
  formatPlanDays({ ...plan, start_date: start }, inZone(now)).map(({ date }) =>
    date.format('YYYY-MM-DD'),
  );

test.each([
  ['before the plan starts', '2026-02-20T12:00', 1, '2026-03-01'],
  ['on the first day', '2026-03-01T00:00', 1, '2026-03-01'],
  ['in the night of a clock change', '2026-03-08T23:30', 8, '2026-03-08'],
  ['on the last day', '2026-03-20T23:59', 20, '2026-03-20'],
  ['after the last day', '2026-03-21T08:00', 20, '2026-03-20'],
])('%s, lists the days until today', (_, now, count, latest) => {
  const days = daysOn(now);
  expect([days.length, days[0]]).toEqual([count, latest]);
});

// Only the month and day of the start count. On 2 January 2026, 30 December 2026 is still ahead,
// so the current round began on 30 December 2025.
test.each([
  ['2020-03-01', '2026-03-05T12:00', '2026-03-01'],
  ['2020-12-30', '2026-01-02T12:00', '2025-12-30'],
])('a plan of %s starts again each year', (start, now, firstDay) => {
  expect(daysOn(now, start).at(-1)).toBe(firstDay);
});

test('joins the passages of a day, which may have none', () => {
  const days = formatPlanDays({ ...plan, days: [{ passages: null }, { passages }] });
  expect(days.map(({ osis, reference }) => [osis, reference])).toEqual([
    ['Gen.1.1-Gen.1.5,Matt.1', 'Genesis 1:1–5'],
    ['', ''],
  ]);
});

test('rejects a plan without a start', () => {
  expect(() => formatPlanDays({ days: [] })).toThrow('Reading plan missing start_date');
});

// Marks contain the midnight of the day in the zone where they were made. Midnight of 2 March is
// 11:00 UTC on 1 March in Auckland and 10:00 UTC on 2 March in Honolulu, and both must count. All
// days share the same passages, so only the time tells the third day from the second.
describe('a day that was marked as read', () => {
  const [third, second] = formatPlanDays(plan, inZone('2026-03-03T12:00'));
  const keyIn = (time: string) => `${time}-${second.osis}-plan`;

  test.each([
    ['at home', markKeyOf(second, 'plan'), true],
    ['in Auckland', keyIn('2026-03-01T11:00:00.000Z'), true],
    ['in Honolulu', keyIn('2026-03-02T10:00:00.000Z'), true],
    ['in another plan', markKeyOf(second, 'other'), false],
    ['as the day after it', markKeyOf(third, 'plan'), false],
  ])('%s', (_, key, isRead) => {
    expect(isDayRead(second, 'plan', { [key]: true })).toBe(isRead);
  });
});
