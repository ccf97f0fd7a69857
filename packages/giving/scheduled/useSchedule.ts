import { useState } from 'react';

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

  /** The fields of the record. A new rule only if the donor has changed something. */
  function getFields() {
    const { frequency, startDate } = schedule;
    const rule = frequencies.find(({ name }) => name === frequency)?.rrule?.(startDate);
    if (rule && (frequency !== stored.frequency || startDate !== stored.startDate))
      return {
        recurrence_rule: rule.toString(),
        next_process_at: noonOf(startDate, timeZone).startOf('day').toISOString(),
      };
    // the service may have charged the gift while the form was open, and then knows the next date
    if (!inZone(next_process_at).isAfter()) return {};
    return { recurrence_rule, next_process_at };
  }

  return { schedule, setSchedule, getFields };
}
