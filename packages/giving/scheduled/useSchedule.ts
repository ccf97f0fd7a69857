import { useState } from 'react';
import { RRule } from 'rrule';

import { inZone, noonOf, toNumericDay } from '~/kit/dates';

import type { Schedule } from '../components/FrequencySelector';
import { getFrequencyFromRRule, useFrequencies } from '../frequencies';
import { useTimeZone } from '../hooks/useTimeZone';
import type { RecurringDonation } from '../services/donationRecords';

/** When the gift is charged next, and how often. */
export function useSchedule({ recurrence_rule, next_process_at }: RecurringDonation) {
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  const [stored] = useState<Partial<Schedule> & { startDate: string }>({
    frequency: getFrequencyFromRRule(frequencies, recurrence_rule)?.name,
    startDate: toNumericDay(next_process_at, timeZone),
  });
  const [schedule, setSchedule] = useState(stored);

  /**
   * The fields of the record. `latest` is the gift as the service has it now: it may have charged the
   * gift while the form was open.
   */
  function getFields(latest: RecurringDonation) {
    const { frequency, startDate } = schedule;
    const rule = frequencies.find(({ name }) => name === frequency)?.rrule?.(startDate);
    if (!rule || (frequency === stored.frequency && startDate === stored.startDate)) {
      const { recurrence_rule, next_process_at } = latest;
      // a gift that is due may be charged at this moment, and then only the service knows the next date
      return inZone(next_process_at).isAfter() ? { recurrence_rule, next_process_at } : {};
    }

    const start = noonOf(startDate, timeZone);
    const lastDay = noonOf(stored.startDate, timeZone).endOf('day');
    const isCharged = inZone(latest.next_process_at, timeZone).isAfter(lastDay);
    // a gift must not be charged twice on a day, so the new rule begins after it
    const dtstart = isCharged && start.isBefore(lastDay) ? rule.after(lastDay.toDate()) : null;
    return {
      recurrence_rule: (dtstart ? new RRule({ ...rule.origOptions, dtstart }) : rule).toString(),
      next_process_at: (dtstart ? inZone(dtstart, timeZone) : start).startOf('day').toISOString(),
    };
  }

  return { schedule, setSchedule, getFields };
}
