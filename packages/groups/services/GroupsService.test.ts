/*
 * Checks what GroupsService puts on the wire, with a fake network that records the requests. The
 * first table covers reads: the exact URL and whose token goes along. The second covers writes:
 * the method, the URL and the whole body. Both look at network.sent from its start, so it must be
 * empty when a test begins.
 */
import { network } from '#test/fakeNetwork';

import { GroupsService } from './GroupsService';

// The fixed guest token lets the first table tell a guest's read, `Bearer guest`, from the user's,
// `Bearer ann`.
jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const appKey = 'CHURCH';
const ids = { groupId: 'g1', endUserId: 'u1' };
const token = 'ann';

// Each row gives the path with its query, the reader and the call. Without a user token,
// GetGroupTypes goes out as the guest, but GetGroupMembers goes out with no Authorization header,
// which the table calls 'nobody'.
test.each<[address: string, user: string, read: () => Promise<unknown>]>([
  [
    'groups/g1?include=type,group-members.end-user&fields[groups]=member_count',
    'guest',
    () => GroupsService.GetGroup({ id: 'g1', token: '' }),
  ],
  [
    'group-types?filter[app_key]=CHURCH&filter[assigned]=true',
    'guest',
    () => GroupsService.GetGroupTypes({ appKey }),
  ],
  [
    'join-requests?filter[app_key]=CHURCH&filter[role]=manager&filter[status]=pending&sort=-created_at',
    'ann',
    () => GroupsService.GetJoinRequests({ appKey, token }),
  ],
  [
    'attendances?filter[event.id]=e1&page[size]=100&include=profile',
    'guest',
    () =>
      GroupsService.GetGroupEventAttendances({
        filters: [['event.id', 'e1']],
        pages: [['size', 100]],
        includes: ['profile'],
      }),
  ],
  // what only members may read is never asked for as a guest
  ['events/e1', 'nobody', () => GroupsService.GetGroupEvent({ id: 'e1', token: '' })],
  [
    'group-members?page[size]=1',
    'nobody',
    () => GroupsService.GetGroupMembers({ pages: [['size', 1]] }),
  ],
])('reads %s as %s', async (address, user, read) => {
  // The request is recorded only once the read has run, so the await must come first.
  await read();
  const [{ url, headers }] = network.sent;
  expect(url).toBe(`http://localhost:4000/groups/v1/${address}`);
  expect(headers.Authorization).toBe(user === 'nobody' ? undefined : `Bearer ${user}`);
});

/**
 * The same array serves as argument and as expected body, because the service sends it without a
 * wrapper.
 */
const attendances = [
  {
    app_key: appKey,
    attended: true,
    _embedded: { 'end-user': { id: 'u1' }, event: { id: 'e1' }, session: { id: 's1' } },
  },
];

test.each<[method: string, path: string, body: unknown, write: () => Promise<unknown>]>([
  [
    'POST',
    'group-members',
    { role: 'member', _embedded: { group: { id: 'g1' }, 'end-user': { id: 'u1' } } },
    () => GroupsService.CreateGroupMember({ ...ids, token }),
  ],
  [
    'PATCH',
    'join-requests/42',
    { status: 'approved' },
    () => GroupsService.UpdateJoinRequest({ id: '42', status: 'approved', token }),
  ],
  [
    'POST',
    'attendances-multiple',
    attendances,
    () => GroupsService.CreateGroupEventAttendances({ attendances, token }),
  ],
  [
    'PATCH',
    'headcounts/h1',
    { app_key: appKey, count: 12 },
    () =>
      GroupsService.UpdateGroupEventsHeadCounts({ id: 'h1', app_key: appKey, count: 12, token }),
  ],
])('sends %s %s', async (method, path, body, write) => {
  // toMatchObject also compares the length of the array, so a second request would fail the test.
  // toEqual then rejects extra fields in the body, such as a token or the id that belongs in the
  // path.
  await write();
  expect(network.sent).toMatchObject([{ method, url: `http://localhost:4000/groups/v1/${path}` }]);
  expect(JSON.parse(network.sent[0].body!)).toEqual(body);
});
