/*
 * Two tables of cases: which action getGroupAction offers for the kind of enrollment and what is
 * known of the viewer, and how getLocationText words a place for members and for others.
 */
import type { Group, GroupLocation, GroupMember } from '../groupRecords';
import { type GroupAction, getGroupAction } from './groupAction';
import { getLocationText } from './locationText';

/**
 * Derived from the parameters of getGroupAction, so the cases stop compiling when its input
 * changes.
 */
type Viewer = Omit<Parameters<typeof getGroupAction>[0], 'group'>;

/**
 * The cast allows a member with only the fields that matter here. Left out, the status is
 * undefined, and such a member counts as a full one: the first case expects "view".
 */
const member = (messaging_status?: 'invited' | 'active') =>
  ({ id: 'm1', role: 'member', messaging_status }) as GroupMember;
const request = (status: 'pending' | 'approved' | 'denied') => ({
  id: 'r1',
  status,
  created_at: '2026-12-01T09:00:00Z',
});

// Undefined means not known yet and null means known to be absent. So an undefined invitation
// gives no action, while null lets the decision go on; a joinRequest that is left out or null
// differs in the same way. Membership comes first, then an invitation, which opens even a closed
// group.
test.each<[Group['enrollment_type'], Viewer, GroupAction]>([
  ['closed', { membership: member(), invitation: 'i1' }, 'view'],
  ['closed', { invitation: 'i1' }, 'accept'],
  ['closed', { invitation: null }, 'closed'],
  ['open', { membership: member('invited'), invitation: undefined }, undefined],
  ['open', { membership: member('invited'), invitation: null }, 'join'],
  ['request_to_join', { invitation: null }, undefined],
  ['request_to_join', { invitation: null, joinRequest: null }, 'request'],
  ['request_to_join', { invitation: null, joinRequest: request('pending') }, 'pending'],
  // approved, but not yet in the list of members
  ['request_to_join', { invitation: null, joinRequest: request('approved') }, 'pending'],
  ['request_to_join', { invitation: null, joinRequest: request('denied') }, 'request'],
])('a group that is %s offers %j: %s', (enrollment_type, viewer, action) => {
  const group: Group = { id: 'g1', name: 'Hikers', public: true, enrollment_type };
  expect(getGroupAction({ group, ...viewer })).toBe(action);
});

// Each pair holds the text for members, then the one for others. Members see the street, others
// only city and state. A city that is the word "undefined" is left out like a missing one, and an
// empty title takes its bullet with it.
test.each<[GroupLocation['title'], NonNullable<GroupLocation['_embedded']>['address'], string[]]>([
  [
    'Lake',
    { id: 'a1', street: '1 Pine St', city: 'Boulder', state: 'CO' },
    ['Lake • 1 Pine St', 'Lake • Boulder, CO'],
  ],
  ['', { id: 'a1', city: 'undefined', state: 'CO' }, ['CO', 'CO']],
  ['Lake', undefined, ['Lake', 'Lake']],
])('the place %j at %j', (title, address, [forMembers, forOthers]) => {
  const location = { id: 'l1', title, _embedded: { address } };
  expect(getLocationText(location, true)).toBe(forMembers);
  expect(getLocationText(location, false)).toBe(forOthers);
});
