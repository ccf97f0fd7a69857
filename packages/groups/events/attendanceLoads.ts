/*
 * Fetches who attends an event and how many were counted, with one shared filter for app and
 * event. Attendances are gathered page by page, the headcount takes a single request, and a failed
 * request rejects the whole load.
 */
import { jsonOf } from '~/kit/loading/jsonOf';

import type { GroupEventAttendance, GroupEventHeadcount } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';

interface Request {
  eventId: string;
  appKey: string;
  token: string;
  signal?: AbortSignal;
}

const filtersFor = ({ appKey, eventId }: Request) =>
  [
    ['app_key', appKey],
    ['event.id', eventId],
  ] as const;

const pageSize = 100;

/** Everybody whose attendance of an event is known. */
export async function loadAttendances(request: Request): Promise<GroupEventAttendance[]> {
  const all: GroupEventAttendance[] = [];
  for (let page = 1; ; page++) {
    const response = await GroupsService.GetGroupEventAttendances({
      token: request.token,
      signal: request.signal,
      filters: filtersFor(request),
      includes: ['group-member', 'profile'],
      pages: [
        ['size', pageSize],
        ['number', page],
      ],
    });
    const items = jsonOf(response)._embedded?.attendances ?? [];
    all.push(...items);
    // A page that isn't full is the last one: 250 attendances take pages of 100, 100 and 50, while
    // 200 take a third, empty page. A response without attendances also ends the loop.
    if (items.length < pageSize) return all;
  }
}

/** The headcount of an event, or null until somebody has counted. */
export async function loadHeadcount(request: Request): Promise<GroupEventHeadcount | null> {
  const { token, signal } = request;
  const response = await GroupsService.GetGroupHeadCounts({
    token,
    signal,
    filters: filtersFor(request),
  });
  return jsonOf(response)._embedded?.headcounts?.[0] ?? null;
}
