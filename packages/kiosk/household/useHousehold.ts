import { useKioskLoad } from '~/checkIn/useKioskLoad';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { EventsService } from '~/service/EventsService';
import { PeopleService } from '~/service/PeopleService';

/** A household with its members and guests. After a change, write `invalidates: ['household']`. */
export const useHousehold = (id?: string) =>
  useKioskLoad(id && ['household', id], async (read, id) => {
    const household = bodyOf(
      await PeopleService.GetHousehold({ ...read, id, includes: ['members', 'guest-profiles'] }),
    );
    return household?.id ? household : undefined;
  });

/** The sessions of an event. Only events with sessions can be open, so none counts as a failure. */
export function useSessions(eventId?: string) {
  const { appKey } = useShellContext().app;
  return useKioskLoad(eventId && ['event-sessions', appKey, eventId], async (read, appKey, id) => {
    const body = bodyOf(
      await EventsService.GetSessions({
        ...read,
        includes: ['event'],
        filters: [
          ['app_key', appKey],
          ['event.id', id],
        ],
      }),
    );
    return body?._embedded?.sessions?.length ? body._embedded.sessions : undefined;
  });
}
