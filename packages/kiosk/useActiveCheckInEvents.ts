import { eventsOf, useOpenSessions } from './useOpenSessions';

const everyMs = 60_000;

/**
 * The events into which people can check in now, the earliest first. While `isWatching`, they load
 * again every minute.
 */
export function useActiveCheckInEvents({ isWatching = false } = {}) {
  const { data, status, reload } = useOpenSessions({
    every: isWatching ? everyMs : undefined,
    maxAge: everyMs,
  });
  return { events: eventsOf(data ?? []), loading: status === 'loading', refresh: reload };
}
