import i18n from '~/kit/i18n';
import { createImageUrl } from '~/kit/utilities/images';

import type { GroupEventAttendance, GroupEventHeadcount } from '../groupEventRecords';
import { type EndUser, type EndUserProfile, type GroupMember, isManager } from '../groupRecords';

const { t } = i18n;

/** What is known about who came to an event. */
export interface Attendance {
  attendances: GroupEventAttendance[];
  /** Null until somebody has taken attendance. */
  headcount: GroupEventHeadcount | null;
  /** The first hundred members. */
  members: GroupMember[];
  memberCount: number;
}

/** A person in a list of who came. */
export interface AttendanceRow {
  /** The id of the person. */
  id: string;
  firstName: string;
  name: string;
  photo?: string;
  isManager: boolean;
  /** The person has left the group since. Only known if all its members are loaded. */
  hasLeft: boolean;
  attended: boolean;
  lastAttended?: string;
  timezone?: string;
}

const largeGroup = 50;

/** Whether this changes what somebody has saved before. */
export const getIsEditingGroupEvent = ({ headcount, attendances }: Attendance) =>
  Boolean(headcount) || attendances.length > 0;

/** "large" if only the number of people is counted, instead of marking each of them. */
export function getAttendanceSize(attendance: Attendance) {
  const { attendances, members } = attendance;
  const isLarge = getIsEditingGroupEvent(attendance)
    ? !attendances.length
    : members.length >= largeGroup;
  return isLarge ? 'large' : 'small';
}

/** Users have a name of their own, for those without a profile. */
function toPerson(user?: EndUser, ownProfile?: EndUserProfile) {
  const profile = ownProfile ?? user?._embedded?.profiles?.[0];
  const firstName = profile?.first_name ?? user?.first_name ?? '';
  const lastName = profile?.last_name ?? user?.last_name ?? '';
  return {
    firstName,
    name: `${firstName} ${lastName}`.trim() || t('groups:profileNoLongerAvailable'),
    photo: createImageUrl(profile?._embedded?.photo?.id),
  };
}

/** Managers come first, then people by their first names. */
export const sortAttendances = (rows: readonly AttendanceRow[]) =>
  [...rows].sort(
    (a, b) =>
      Number(b.isManager) - Number(a.isManager) ||
      a.firstName.toLowerCase().localeCompare(b.firstName.toLowerCase()),
  );

/** Those whose attendance is known, and the members who have come to the group since. */
export function getAttendanceRows({ attendances, members, memberCount }: Attendance) {
  const userOf = ({ _embedded }: GroupMember | GroupEventAttendance) => _embedded?.['end-user'];
  const byUser = new Map(members.map(member => [userOf(member)?.id, member]));

  const combinedRows = attendances.flatMap((attendance): AttendanceRow[] => {
    const { attended, last_attended, _embedded } = attendance;
    const id = userOf(attendance)?.id;
    if (!id) return [];
    const member = byUser.get(id);
    const user = member && userOf(member);
    return [
      {
        id,
        ...toPerson(user, _embedded?.profile),
        isManager: Boolean(member && isManager(member)),
        hasLeft: !member && members.length === memberCount,
        attended,
        lastAttended: last_attended,
        timezone: _embedded?.['event-snapshot']?.timezone,
      },
    ];
  });

  const known = new Set(combinedRows.map(({ id }) => id));
  const newMemberRows = members.flatMap((member): AttendanceRow[] => {
    const user = userOf(member);
    if (!user || known.has(user.id)) return [];
    const person = toPerson(user);
    const { id } = user;
    return [{ id, ...person, isManager: isManager(member), hasLeft: false, attended: false }];
  });
  return {
    combinedRows: sortAttendances(combinedRows),
    newMemberRows: sortAttendances(newMemberRows),
  };
}
