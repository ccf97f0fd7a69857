import { handleError, isSaved, type ServiceResponse } from '~/service/ServiceResponse';

import { loadAttendances, loadHeadcount } from '../events/attendanceLoads';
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
  /** Whether people have entered the count, and whom they have marked. Of the rest, others may know more. */
  hasNewCount: boolean;
  marked: readonly string[];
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

async function saveHeadcount({ token, appKey, event, count, hasNewCount }: SaveRequest) {
  const { id, _embedded } = event;
  const series = _embedded?.['repeating-event'];
  // another manager may have counted meanwhile, and an earlier try may have half succeeded
  const known = await loadHeadcount({ eventId: id, appKey, token });
  const headcount = {
    token,
    app_key: appKey,
    count: known && !hasNewCount ? known.count : count,
    _embedded: {
      event: { id },
      session: { id: _embedded?.sessions?.[0]?.id ?? '' },
      ...(series && { 'repeating-event': { id: series.id } }),
      ...(_embedded?.location && { location: _embedded.location }),
    },
  };
  return known
    ? GroupsService.UpdateGroupEventsHeadCounts({ id: known.id, ...headcount })
    : GroupsService.CreateGroupEventHeadCounts(headcount);
}

async function saveChecks({ token, appKey, event, checks, marked }: SaveRequest) {
  const session = { id: event._embedded?.sessions?.[0]?.id ?? '' };
  const known = await loadAttendances({ eventId: event.id, appKey, token });
  const latest = new Map(known.map(one => [one._embedded?.['end-user']?.id, one.attended]));
  const attendances = [...checks].map(([id, attended]) => ({
    app_key: appKey,
    attended: marked.includes(id) ? attended : (latest.get(id) ?? attended),
    _embedded: { 'end-user': { id }, event: { id: event.id }, session },
  }));
  return GroupsService.CreateGroupEventAttendances({ attendances, token });
}

/** Saves who came to an event. It can be repeated until everything is saved. */
export async function saveAttendance(opened: SaveRequest): Promise<ServiceResponse> {
  const { token, checks, note } = opened;
  // another manager may have given it another place, which the headcount names
  const { body: event } = await GroupsService.GetGroupEvent({ id: opened.event.id, token });
  if (!event?._embedded?.sessions?.[0]) return handleError({});
  const request = { ...opened, event };
  const responses = [
    await saveHeadcount(request).catch(() => handleError({})),
    ...(checks.size ? [await saveChecks(request).catch(() => handleError({}))] : []),
    ...(note === undefined ? [] : [await saveNote(event.id, note, token)]),
  ];
  return responses.find(response => !isSaved(response)) ?? responses[0];
}
