import { useUserId } from '~/auth/useUserId';
import { useUserLoad } from '~/auth/useUserLoad';
import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { useOnReturn } from '~/kit/hooks/useOnReturn';
import { jsonOf } from '~/kit/loading/jsonOf';
import { usePages } from '~/kit/loading/usePages';
import { useShellContext } from '~/kit/ShellContext';
import { toQueryTime } from '~/kit/utilities/toQueryTime';

import { loadGroupChannel } from '../detail/groupLoaders';
import type { GroupEvent } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';

const pageSize = 20;

/** The events of a calendar that are still to end, the next one first, or else the past ones. */
export function useGroupEvents(calendarId: string | undefined, isPast: boolean) {
  const { appKey } = useShellContext().app;
  const { getValidatedUserToken } = useValidatedUserToken();
  const events = usePages(
    calendarId && ['group-events', calendarId, isPast],
    async ({ page, signal }, calendar, isPast) => {
      const response = await GroupsService.GetGroupEventList({
        token: await getValidatedUserToken(),
        filters: [
          ['app_key', appKey],
          ['calendar.id', calendar],
          ['status', 'published'],
          ['end_at', (isPast ? '<' : '>') + toQueryTime()],
        ],
        pages: [
          ['size', pageSize],
          ['number', page],
        ],
        includes: ['sessions', 'sessions.counts'],
        sorts: [isPast ? '-end_at' : 'end_at'],
        signal,
      });
      const items = jsonOf(response)._embedded?.events ?? [];
      return { items, next: items.length === pageSize ? page + 1 : undefined };
    },
    { keepsLast: false },
  );
  useOnReturn(events.reload);
  return events;
}

/**
 * A form loads its own copy when it opens. That of the page may be old, and saving it would undo what
 * another manager has changed since.
 */
export type LoadedFor = 'page' | 'form';

export function useGroupEvent(id: string | undefined, loadedFor: LoadedFor = 'page') {
  const key = id && (['group-event', id, loadedFor] as const);
  const event = useUserLoad(key, async (read, id): Promise<GroupEvent> => {
    const event = jsonOf(await GroupsService.GetGroupEvent({ id, ...read }));
    if (!event.id) throw new Error('The response is not an event');
    return event;
  });
  useOnReturn(event.reload);
  return event;
}

/** The user's own membership in a group, or null for others. */
export function useMembership(groupId: string | undefined) {
  const userId = useUserId();
  return useUserLoad(
    groupId && userId && ['group-membership', groupId, userId],
    async (read, group, person) => {
      const response = await GroupsService.GetGroupMembers({
        ...read,
        filters: [
          ['group.id', group],
          ['end-user.id', person],
        ],
        pages: [['size', 1]],
      });
      return jsonOf(response)._embedded?.['group-members']?.[0] ?? null;
    },
    { keepsLast: false },
  );
}

/** The channel of a group's conversation. */
export function useGroupChannel(groupId: string | undefined) {
  const { appKey } = useShellContext().app;
  return useUserLoad(
    groupId && ['group-channel', groupId],
    ({ token }, groupId) => loadGroupChannel({ groupId, appKey, token }),
    { keepsLast: false },
  );
}
