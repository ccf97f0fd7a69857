/*
 * Loads the attendances, the headcount and the members of an event's group side by side, and joins
 * them into the one Attendance object that getAttendanceRows works on.
 */
import { type UserRead, useUserLoad } from '~/auth/useUserLoad';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';

import { loadAttendances, loadHeadcount } from '../events/attendanceLoads';
import type { LoadedFor } from '../events/groupEventLoads';
import type { GroupEvent } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';
import type { Attendance } from './attendanceRows';

/**
 * Only one page is requested, so a group of 130 yields at most 100 members here; memberCount tells
 * that there are more.
 */
const pageSize = 100;

async function loadMembers(groupId: string, read: UserRead) {
  const response = await GroupsService.GetGroupMembers({
    ...read,
    filters: [['group.id', groupId]],
    includes: ['end-user', 'end-user.profiles', 'end-user.profiles.image'],
    pages: [['size', pageSize]],
  });
  const { _embedded, total = 0 } = jsonOf(response);
  const members = _embedded?.['group-members'] ?? [];
  // A missing total counts as 0, and the maximum then falls back to the number loaded. So
  // memberCount is never below members.length, and the two are equal only if no further members
  // are reported.
  return { members, memberCount: Math.max(total, members.length) };
}

/** Loads who came to an event, and who could have come. Waits without an event. */
export function useAttendance(event: GroupEvent | undefined, loadedFor: LoadedFor = 'page') {
  const { appKey } = useShellContext().app;
  const groupId = event?._embedded?.group?.id;
  return useUserLoad(
    event && groupId && ['attendance', event.id, groupId, loadedFor],
    async (read, eventId, groupId): Promise<Attendance> => {
      const request = { eventId, appKey, ...read };
      // The three loads don't depend on each other. If one fails, the whole load fails, so callers
      // never get an Attendance with a part left out.
      const [attendances, headcount, members] = await Promise.all([
        loadAttendances(request),
        loadHeadcount(request),
        loadMembers(groupId, read),
      ]);
      return { attendances, headcount, ...members };
    },
    { keepsLast: false },
  );
}
