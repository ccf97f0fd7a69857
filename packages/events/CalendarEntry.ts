/**
 * Plain data for one calendar entry; only the two dates are required.
 */
export interface CalendarEntry {
  title?: string;
  /** ISO 8601 in UTC. */
  startDate: string;
  endDate: string;
  allDay?: boolean;
  notes?: string;
  location?: string;
  url?: string;
}
