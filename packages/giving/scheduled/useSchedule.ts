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
  const isAhead = () => inZone(next_process_at).isAfter();
  const [wasAhead] = useState(isAhead);

  /** The fields of the record. A new rule only if the donor has changed something. */
  function getFields() {
    const { frequency, startDate } = schedule;
    const rule = frequencies.find(({ name }) => name === frequency)?.rrule?.(startDate);
    const isSameDate = startDate === stored.startDate;
    if (rule && (frequency !== stored.frequency || !isSameDate)) {
      const noon = noonOf(startDate, timeZone);
      // charged while the form was open, so it must not be charged again on this day
      const isCharged = isSameDate && wasAhead && !isAhead();
      const next = isCharged ? inZone(rule.after(noon.endOf('day').toDate()), timeZone) : noon;
      return {
        recurrence_rule: rule.toString(),
        next_process_at: next.startOf('day').toISOString(),
      };
    }
    // the service may have charged the gift while the form was open, and then knows the next date
    return isAhead() ? { recurrence_rule, next_process_at } : {};
  }

  return { schedule, setSchedule, getFields };
}
