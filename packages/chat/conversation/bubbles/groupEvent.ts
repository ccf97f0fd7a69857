import { inZone } from '~/kit/dates';

/** A group event as its message carries it. */
export interface SharedGroupEvent {
  id?: string;
  title?: string;
  start_at?: string;
  end_at?: string;
  /** In minutes. */
  event_duration?: number;
  all_day?: boolean;
  timezone?: string;
  _embedded?: { group?: { id?: string }; images?: { id?: string }[] };
}

/** When an event ends, if that is known. An all-day event lasts until its last midnight, in its time zone. */
export function getEventEnd(event: SharedGroupEvent) {
  const { start_at, end_at, event_duration, all_day, timezone } = event;
  const start = start_at ? inZone(start_at, timezone) : undefined;
  const end = end_at ? inZone(end_at, timezone) : undefined;
  if (all_day) return (end ?? start)?.endOf('day');
  if (start && event_duration) return start.add(event_duration, 'minutes');
  return end;
}

export const hasEnded = (event: SharedGroupEvent) =>
  Boolean(getEventEnd(event)?.isBefore(Date.now()));
