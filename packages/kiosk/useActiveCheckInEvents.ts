import { useKioskContext } from '~/checkIn/KioskContext';
import { DEFAULT_APP_KEY } from '~/checkIn/kioskSettings';
import { useKioskLoad } from '~/checkIn/useKioskLoad';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';
import { type CheckInEvent, type EventSession, EventsService } from '~/service/EventsService';

const timeoutMs = 5000;
const everyMs = 60_000;

/** To the second, as in "2027-01-03T08:45:00Z". */
const now = () => new Date().toISOString().replace(/\.\d+/, '');

/**
 * The events into which people can check in now, the earliest first. All pages share one request.
 * While `isWatching`, it is sent again every minute.
 */
export function useActiveCheckInEvents({ isWatching = false } = {}) {
  const { appKey } = useShellContext().app;
  const { selectedKiosk } = useKioskContext();
  const calendars = selectedKiosk?.kiosk_config?._embedded?.calendars ?? [];
  const calendarIds = calendars.map(({ id }) => id).join(',');

  const { data, status, reload } = useKioskLoad(
    appKey !== DEFAULT_APP_KEY && ['open-events', appKey, calendarIds],
    async (read, appKey, calendarIds) => {
      const response = await within(
        timeoutMs,
        EventsService.GetSessions({
          ...read,
          includes: ['event'],
          fields: [['session_check_in', 'active_check_in_count,total_check_in_count']],
          filters: [
            ['app_key', appKey],
            ['event.check_in_enabled', 'true'],
            ['check_in_start_at', `<${now()}`],
            ['check_in_end_at', `>${now()}`],
            ...(calendarIds ? [['calendar.id', calendarIds] as const] : []),
          ],
        }),
      );
      const body = response && bodyOf(response);
      return body?._embedded?.sessions && eventsOf(body._embedded.sessions);
    },
    { every: isWatching ? everyMs : undefined, maxAge: everyMs },
  );
  return { events: data ?? [], loading: status === 'loading', refresh: reload };
}

function eventsOf(sessions: EventSession[]) {
  const events = new Map<string, CheckInEvent>();
  for (const { _embedded } of sessions) {
    const event = _embedded?.event;
    if (event && !events.has(event.id)) events.set(event.id, event);
  }
  return [...events.values()].sort(
    (one, other) => Date.parse(one.start_at) - Date.parse(other.start_at),
  );
}
