/*
 * Checks how getAttendanceRows turns members and attendances into sorted rows when records lack a
 * name or a role, and when only part of the members is loaded.
 */
import type { GroupMember } from '../groupRecords';
import { getAttendanceRows } from './attendanceRows';

test('members without a name or a role are in the list', () => {
  const member = (id: string, first_name: string | null, role: string | null): GroupMember => {
    const profiles = [{ id, first_name, last_name: null }];
    return { id, role, _embedded: { 'end-user': { id, _embedded: { profiles } } } };
  };
  const members = [
    member('1', 'Ann', null),
    member('2', null, 'member'),
    member('3', 'Ben', 'MANAGER'),
  ];
  const { newMemberRows } = getAttendanceRows({
    members,
    memberCount: members.length,
    attendances: [],
    headcount: null,
  });
  // Ben leads as the manager. The nameless member sorts by an empty first name, which comes before
  // "ann"; the fallback text stands only in the name and takes no part in the order.
  expect(newMemberRows.map(({ name, isManager }) => [name, isManager])).toEqual([
    ['Ben', true],
    ['Profile no longer available', false],
    ['Ann', false],
  ]);
});

test.each([
  [1, true],
  [130, false],
])('with 1 of %i members loaded, the others have left: %s', (memberCount, hasLeft) => {
  // Ann is the only loaded member and the attendance is Ben's, so no member matches it. With a
  // memberCount of 1 the list is complete and Ben has left; with 130 he may be among those not
  // loaded.
  const members = [{ id: 'm', role: 'member', _embedded: { 'end-user': { id: 'ann' } } }];
  const attendances = [{ id: 'a', attended: true, _embedded: { 'end-user': { id: 'ben' } } }];
  const { combinedRows } = getAttendanceRows({
    attendances,
    members,
    memberCount,
    headcount: null,
  });
  expect(combinedRows[0].hasLeft).toBe(hasLeft);
});
