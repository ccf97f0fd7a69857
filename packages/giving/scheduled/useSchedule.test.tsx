import { act, renderHook } from '#test';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import type { RecurringDonation } from '../services/donationRecords';
import { useSchedule } from './useSchedule';

const friday = '2027-01-01T19:00:00Z';
const gift = {
  recurrence_rule: 'DTSTART:20261225T190000Z\nRRULE:FREQ=WEEKLY;INTERVAL=1;BYDAY=FR',
  next_process_at: friday,
} as RecurringDonation;
const charged = '2027-01-08T19:00:00Z';

beforeEach(() => jest.useFakeTimers({ now: new Date('2027-01-01T20:00:00Z') }));
afterEach(() => jest.useRealTimers());

test.each([
  ['was charged while its form was open', charged, '01/01/2027', '2027-02-01T07:00', '20270201'],
  ['is not charged yet, hours later', friday, '01/01/2027', '2027-01-01T07:00', '20270101'],
  ['was charged, and moves to a later day', charged, '01/05/2027', '2027-01-05T07:00', '20270105'],
])('a gift that %s', async (_, next_process_at, startDate, next, start) => {
  const shellData = { ...defaultShellData, org: { timezone: 'America/Denver' } };
  const { result } = await renderHook(() => useSchedule(gift), {
    wrapper: ({ children }) => ShellContextProvider({ shellData, children }),
  });
  const latest = { ...gift, next_process_at };
  // the donor has changed nothing
  expect(result.current.getFields(latest)).toEqual(next_process_at === charged ? latest : {});
  await act(async () => result.current.setSchedule({ frequency: 'monthly', startDate }));
  const fields = result.current.getFields(latest);
  expect(fields.next_process_at).toBe(`${next}:00.000Z`);
  expect(fields.recurrence_rule).toContain(`DTSTART:${start}T190000Z\nRRULE:FREQ=MONTHLY`);
});
