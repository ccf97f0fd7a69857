import { useState } from 'react';
import { RRule } from 'rrule';

import { inZone, noonOf, toNumericDay } from '~/kit/dates';

import type { Schedule } from '../components/FrequencySelector';
import { getFrequencyFromRRule, useFrequencies } from '../frequencies';
import { useTimeZone } from '../hooks/useTimeZone';
import type { RecurringDonation } from '../services/donationRecords';

type ShownSchedule = Partial<Schedule> & { startDate: string };

const isEqual = (one: ShownSchedule, other: ShownSchedule) =>
  one.frequency === other.frequency && one.startDate === other.startDate;

/** When the gift is charged next, and how often. */
export function useSchedule(gift: RecurringDonation) {
  const frequencies = useFrequencies();
  const timeZone = useTimeZone();
  const readSchedule = ({ recurrence_rule, next_process_at }: RecurringDonation) => ({
    frequency: getFrequencyFromRRule(frequencies, recurrence_rule)?.name,
    startDate: toNumericDay(next_process_at, timeZone),
  });
  const [stored] = useState<ShownSchedule>(readSchedule(gift));
  const [schedule, setSchedule] = useState(stored);

  /** The end of the day on which the gift was charged while the form was open. */
  function getChargedDay({ last_processed_at }: RecurringDonation) {
    const isCharged = last_processed_at && last_processed_at !== gift.last_processed_at;
    return isCharged ? inZone(last_processed_at, timeZone).endOf('day') : undefined;
  }

  /**
   * The fields of the record. `latest` is the gift as the service has it now: it may have charged the
   * gift while the form was open, or made an earlier change that failed (`isFirst` is false).
   */
  function getFields(latest: RecurringDonation, isFirst: boolean) {
    const { frequency, startDate } = schedule;
    const rule = frequencies.find(({ name }) => name === frequency)?.rrule?.(startDate);
    if (!rule || isEqual(schedule, isFirst ? stored : readSchedule(latest))) {
      const { recurrence_rule, next_process_at } = latest;
      // a gift that is due may be charged at this moment, and then only the service knows the next date
      return inZone(next_process_at).isAfter() ? { recurrence_rule, next_process_at } : {};
    }

    const start = noonOf(startDate, timeZone);
    const chargedDay = getChargedDay(latest);
    const isTooEarly = chargedDay && start.isBefore(chargedDay);
    if (!isTooEarly && isEqual(schedule, stored)) {
      // the donor wants the old schedule back, which the form can't always build, as for the 15th and 31st
      const { recurrence_rule, next_process_at } = gift;
      return { recurrence_rule, next_process_at };
    }
    // a gift must not be charged twice on a day, so the new rule begins after it
    const dtstart = isTooEarly ? rule.after(chargedDay.toDate()) : null;
    return {
      recurrence_rule: (dtstart ? new RRule({ ...rule.origOptions, dtstart }) : rule).toString(),
      next_process_at: (dtstart ? inZone(dtstart, timeZone) : start).startOf('day').toISOString(),
    };
  }

  return { schedule, setSchedule, getFields };
}
