import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { toQueryTime } from '~/kit/utilities/toQueryTime';
import { within } from '~/kit/utilities/within';
import {
  type CheckInEvent,
  type EventSession,
  EventsService,
  withCheckInCounts,
} from '~/service/EventsService';

import { DEFAULT_APP_KEY } from './device/kioskSettings';
import { useKioskContext } from './KioskContext';
import { useKioskLoad } from './useKioskLoad';

const timeoutMs = 5000;

/** What a kiosk asks for: the events of its app, and of its calendars if it has some. */
export function useEventFilters() {
  const { appKey } = useShellContext().app;
  const { selectedKiosk } = useKioskContext();
  const calendars = selectedKiosk?.kiosk_config?._embedded?.calendars ?? [];
  return appKey !== DEFAULT_APP_KEY && ([appKey, calendars.map(({ id }) => id).join(',')] as const);
}

/** Without ids there is no filter: an empty one might find nothing, or everything. */
export const byCalendar = (ids: string) => (ids ? [['calendar.id', ids] as const] : []);

/** The sessions into which people can check in now, with their events. All pages share one request. */
export function useOpenSessions(options: { every?: number; maxAge?: number }) {
  const filters = useEventFilters();
  return useKioskLoad(
    filters && ['open-sessions', ...filters],
    async (read, appKey, calendarIds) => {
      const response = await within(
        timeoutMs,
        EventsService.GetSessions({
          ...read,
          includes: ['event'],
          fields: withCheckInCounts,
          filters: [
            ['app_key', appKey],
            ['event.check_in_enabled', 'true'],
            ['check_in_start_at', `<${toQueryTime()}`],
            ['check_in_end_at', `>${toQueryTime()}`],
            ...byCalendar(calendarIds),
          ],
        }),
      );
      return response && bodyOf(response)?._embedded?.sessions;
    },
    options,
  );
}

/** The events of these sessions, the earliest first. */
export function eventsOf(sessions: EventSession[]) {
  const events = new Map<string, CheckInEvent>();
  for (const { _embedded } of sessions) {
    const event = _embedded?.event;
    if (event && !events.has(event.id)) events.set(event.id, event);
  }
  return [...events.values()].sort(
    (one, other) => Date.parse(one.start_at) - Date.parse(other.start_at),
  );
}
