/*
 * Checks which schedule fields an edit sends when the gift on the server no longer matches the one
 * the form opened with. Each case opens the form on the same weekly gift, then passes a different
 * latest version to `getFields`. The first group covers first attempts, the second covers retries
 * after a change that got no answer.
 */
import { act, renderHook } from '#test';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import type { RecurringDonation } from '../services/donationRecords';
import { useSchedule } from './useSchedule';

/**
 * Noon in Denver, which is seven hours behind UTC in January.
 */
const friday = '2027-01-01T19:00:00Z';
const gift = {
  recurrence_rule: 'DTSTART:20261225T190000Z\nRRULE:FREQ=WEEKLY;INTERVAL=1;BYDAY=FR',
  next_process_at: friday,
} as RecurringDonation;
/**
 * The charge came five minutes after noon and moved the next date on by a week.
 */
const charged = {
  ...gift,
  next_process_at: '2027-01-08T19:00:00Z',
  last_processed_at: '2027-01-01T19:05:00Z',
};
/** On another device. */
const postponed = { ...gift, next_process_at: '2027-01-15T19:00:00Z' };

// The clock stands at 13:00 in Denver, an hour after the gift was due, so an uncharged gift is
// late but still due today.
beforeEach(() => jest.useFakeTimers({ now: new Date('2027-01-01T20:00:00Z') }));
afterEach(() => jest.useRealTimers());

/** The form of the gift, on a page of a church in Denver. */
async function openForm() {
  const shellData = { ...defaultShellData, org: { timezone: 'America/Denver' } };
  const { result } = await renderHook(() => useSchedule(gift), {
    wrapper: ({ children }) => ShellContextProvider({ shellData, children }),
  });
  return result;
}

// A monthly gift starting today goes to the first of next month if today's charge has happened,
// because it would otherwise be charged twice in a day. Without that charge it stays today. The
// expected next dates are midnight in Denver, 07:00 UTC, while the rule starts at noon, 19:00 UTC.
test.each([
  ['was charged while its form was open', charged, '01/01/2027', '2027-02-01T07:00', '20270201'],
  ['is not charged yet, hours later', gift, '01/01/2027', '2027-01-01T07:00', '20270101'],
  ['was moved on another device', postponed, '01/01/2027', '2027-01-01T07:00', '20270101'],
  ['was charged, and moves to a later day', charged, '01/05/2027', '2027-01-05T07:00', '20270105'],
])('a gift that %s', async (_, latest, startDate, next, start) => {
  const result = await openForm();
  // the donor has changed nothing
  const { recurrence_rule, next_process_at } = latest;
  // An untouched schedule adds no fields while the next date is still the one the form opened
  // with. Otherwise the latest rule and date are sent back, so that saving doesn't undo the charge
  // or the move.
  const isDue = next_process_at === friday;
  const unchanged = isDue ? {} : { recurrence_rule, next_process_at };
  expect(result.current.getFields(latest, true)).toEqual(unchanged);
  await act(async () => result.current.setSchedule({ frequency: 'monthly', startDate }));
  const fields = result.current.getFields(latest, true);
  expect(fields.next_process_at).toBe(`${next}:00.000Z`);
  expect(fields.recurrence_rule).toContain(`DTSTART:${start}T190000Z\nRRULE:FREQ=MONTHLY`);
});

/**
 * The gift as the unanswered attempt left it: monthly on the 20th instead of weekly on Friday.
 */
const moved = {
  ...gift,
  recurrence_rule: 'DTSTART:20270120T190000Z\nRRULE:FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=20',
  next_process_at: '2027-01-20T07:00:00.000Z',
};
/**
 * The same change, but today's charge went through as well.
 */
const chargedToday = { ...moved, last_processed_at: '2027-01-01T19:05:00Z' };
const toWeekly = { frequency: 'weekly', startDate: '01/01/2027' } as const;
const toMonthly = { frequency: 'monthly', startDate: '01/01/2027' } as const;

// Choosing the original weekly schedule must write the original rule and date explicitly, since
// the server holds the monthly one. If today's charge has happened, the weekly gift resumes on the
// 8th, a week later.
test.each([
  ['takes the change back', moved, toWeekly, gift],
  [
    'takes it back after the charge',
    chargedToday,
    toWeekly,
    { recurrence_rule: 'DTSTART:20270108T190000Z', next_process_at: '2027-01-08T07:00' },
  ],
  [
    'keeps the old day',
    moved,
    toMonthly,
    { recurrence_rule: 'DTSTART:20270101T190000Z', next_process_at: '2027-01-01T07:00' },
  ],
  ['changes nothing more', moved, { frequency: 'monthly', startDate: '01/20/2027' }, moved],
] as const)('a donor whose change got no answer %s', async (_, latest, chosen, expected) => {
  const result = await openForm();
  await act(async () => result.current.setSchedule(chosen));
  // `false` marks a repeated attempt, as `isFirst` does in `EditGiftForm`.
  const fields = result.current.getFields(latest, false);
  // Compares by containment, because some cases give only the start of the rule and of the date.
  expect(fields.recurrence_rule).toContain(expected.recurrence_rule);
  expect(fields.next_process_at).toContain(expected.next_process_at);
});
