import { handleError, isSaved, type ServiceResponse } from '~/service/ServiceResponse';

import { loadHeadcount } from '../events/attendanceLoads';
import type { GroupEvent } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';

interface SaveRequest {
  token: string;
  appKey: string;
  event: GroupEvent;
  /** Guests, or everybody in a large group. */
  count: number;
  /** Whether each person came, by their ids. */
  checks: ReadonlyMap<string, boolean>;
  /** Only if it has changed. */
  note?: string;
}

/** Writes the note of an event. Somebody may have changed the event meanwhile, so it is read anew. */
export async function saveNote(id: string, note: string, token: string): Promise<ServiceResponse> {
  const { body: event } = await GroupsService.GetGroupEvent({ id, token });
  const [first, ...others] = event?._embedded?.sessions ?? [];
  if (!event || !first) return handleError({});
  const sessions = [{ ...first, note }, ...others];
  const body = { ...event, _embedded: { ...event._embedded, sessions } };
  return GroupsService.UpdateGroupEvent({ id, token, body });
}

async function saveHeadcount({ token, appKey, event, count }: SaveRequest) {
  const { id, _embedded } = event;
  const series = _embedded?.['repeating-event'];
  const headcount = {
    token,
    app_key: appKey,
    count,
    _embedded: {
      event: { id },
      session: { id: _embedded?.sessions?.[0]?.id ?? '' },
      ...(series && { 'repeating-event': { id: series.id } }),
      ...(_embedded?.location && { location: _embedded.location }),
    },
  };
  // another manager may have counted meanwhile, and an earlier try may have half succeeded
  const known = await loadHeadcount({ eventId: id, appKey, token });
  return known
    ? GroupsService.UpdateGroupEventsHeadCounts({ id: known.id, ...headcount })
    : GroupsService.CreateGroupEventHeadCounts(headcount);
}

/** Saves who came to an event. It can be repeated until everything is saved. */
export async function saveAttendance(request: SaveRequest): Promise<ServiceResponse> {
  const { token, appKey, event, checks, note } = request;
  const session = event._embedded?.sessions?.[0];
  if (!session) return handleError({});
  const attendances = [...checks].map(([id, attended]) => ({
    app_key: appKey,
    attended,
    _embedded: { 'end-user': { id }, event: { id: event.id }, session: { id: session.id } },
  }));
  const responses = [
    await saveHeadcount(request).catch(() => handleError({})),
    ...(attendances.length
      ? [await GroupsService.CreateGroupEventAttendances({ attendances, token })]
      : []),
    ...(note === undefined ? [] : [await saveNote(event.id, note, token)]),
  ];
  return responses.find(response => !isSaved(response)) ?? responses[0];
}
