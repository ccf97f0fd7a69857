import { act, renderHook } from '#test';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import type { RecurringDonation } from '../services/donationRecords';
import { useSchedule } from './useSchedule';

afterEach(() => jest.useRealTimers());

test('a gift that was charged while its form was open is not charged again on that day', async () => {
  jest.useFakeTimers({ now: new Date('2027-01-01T18:00:00Z') });
  const gift = {
    recurrence_rule: 'DTSTART:20261225T190000Z\nRRULE:FREQ=WEEKLY;INTERVAL=1;BYDAY=FR',
    next_process_at: '2027-01-01T19:00:00Z',
  } as RecurringDonation;
  const shellData = { ...defaultShellData, org: { timezone: 'America/Denver' } };
  const { result } = await renderHook(() => useSchedule(gift), {
    wrapper: ({ children }) => ShellContextProvider({ shellData, children }),
  });
  await act(async () =>
    result.current.setSchedule({ frequency: 'monthly', startDate: '01/01/2027' }),
  );
  expect(result.current.getFields().next_process_at).toBe('2027-01-01T07:00:00.000Z');
  jest.setSystemTime(new Date('2027-01-01T20:00:00Z'));
  expect(result.current.getFields().next_process_at).toBe('2027-02-01T07:00:00.000Z');
});
