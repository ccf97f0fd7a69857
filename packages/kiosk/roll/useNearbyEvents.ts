/*
 * Loads two lists of published events with check-in enabled, each sorted by start. Both requests
 * share their filters except for the time field and its bounds, and they run side by side; if one
 * fails, the whole load fails.
 */
import { jsonOf } from '~/kit/loading/jsonOf';
import { toQueryTime } from '~/kit/utilities/toQueryTime';
import { EventsService, withCheckInCounts } from '~/service/EventsService';

import { useKioskLoad } from '../useKioskLoad';
import { byCalendar, useEventFilters } from '../useOpenSessions';

const hourMs = 3_600_000;

/** The events that have ended in the last 12 hours, and those that begin in the next 24. */
export function useNearbyEvents(options: { every?: number }) {
  const filters = useEventFilters();
  return useKioskLoad(
    filters && ['nearby-events', ...filters],
    async (read, appKey, calendarIds) => {
      // One reading of the clock serves both windows, so that they meet exactly. At 15:00 `recent`
      // reaches back to 03:00 and `upcoming` ahead to 15:00 tomorrow. An event that is under way
      // is in neither.
      const now = Date.now();
      const load = async (field: string, from: number, to: number) => {
        const response = await EventsService.GetEvents({
          ...read,
          filters: [
            ['app_key', appKey],
            ['check_in_enabled', 'true'],
            ['status', 'published'],
            [field, `>${toQueryTime(from)}`],
            [field, `<${toQueryTime(to)}`],
            ...byCalendar(calendarIds),
          ],
          fields: withCheckInCounts,
          includes: ['sessions'],
          sorts: ['start_at'],
        });
        return jsonOf(response)._embedded?.events ?? [];
      };
      const [recent, upcoming] = await Promise.all([
        load('end_at', now - 12 * hourMs, now),
        load('start_at', now, now + 24 * hourMs),
      ]);
      return { recent, upcoming };
    },
    options,
  );
}
