import { dateFormatRange } from '~/kit/dates/range';
import type { CheckInEvent } from '~/service/EventsService';

/** The time of day where the event takes place. */
export const describeTime = (time: string | undefined, { timezone }: CheckInEvent) =>
  dateFormatRange({ startDate: time, timezone, timeOnly: true });
