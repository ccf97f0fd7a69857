/*
 * Runs saveAttendance against a mocked GroupsService, whose answers stand for what the server
 * holds at the time of saving. The tests change single answers to play a repeated save, another
 * manager's entries and a refused note, then look at the last request that was sent.
 */
import type { GroupEvent } from '../groupEventRecords';
import { GroupsService } from '../services/GroupsService';
import { saveAttendance } from './saveAttendance';

// Every function of the real service becomes a bare mock under its own name, so the list needs no
// upkeep here. Jest lifts this call above the imports, which is why the factory fetches the real
// module by itself.
jest.mock('../services/GroupsService', () => {
  const { GroupsService } = jest.requireActual('../services/GroupsService');
  return {
    GroupsService: Object.fromEntries(Object.keys(GroupsService).map(name => [name, jest.fn()])),
  };
});

const service = jest.mocked(GroupsService);
const ok = (body: object, status = 200) => ({ ok: true, status, body }) as any;

/**
 * The session is needed: saveAttendance gives up on an event without one before it writes
 * anything.
 */
const opened: GroupEvent = { id: 'e', title: 'Old', _embedded: { sessions: [{ id: 's' }] } };
const request = {
  token: 't',
  appKey: 'CHURCH',
  event: opened,
  count: 3,
  checks: new Map([['ann', true]]),
  hasNewCount: true,
  marked: ['ann'],
};

beforeEach(() => {
  // The reset also drops the answers set by an earlier test, so the defaults have to follow it.
  // Their empty bodies mean that no headcount and no attendances are saved yet.
  jest.resetAllMocks();
  service.GetGroupEvent.mockResolvedValue(ok(opened));
  service.GetGroupHeadCounts.mockResolvedValue(ok({}));
  service.GetGroupEventAttendances.mockResolvedValue(ok({}));
  service.CreateGroupEventHeadCounts.mockResolvedValue(ok({}, 201));
  service.UpdateGroupEventsHeadCounts.mockResolvedValue(ok({}));
  service.CreateGroupEventAttendances.mockResolvedValue(ok({}, 201));
});

test('a headcount that exists by now is changed', async () => {
  expect((await saveAttendance(request)).ok).toBe(true);
  expect(service.CreateGroupEventHeadCounts).toHaveBeenCalledTimes(1);
  service.GetGroupHeadCounts.mockResolvedValue(ok({ _embedded: { headcounts: [{ id: 'h' }] } }));
  expect((await saveAttendance(request)).ok).toBe(true);
  expect(service.CreateGroupEventHeadCounts).toHaveBeenCalledTimes(1);
  expect(service.UpdateGroupEventsHeadCounts.mock.lastCall![0]).toMatchObject({
    id: 'h',
    count: 3,
  });
});

test('what another manager has saved meanwhile stays, unless this one has entered it', async () => {
  const attendances = ['ann', 'ben'].map(id => ({
    id,
    attended: false,
    _embedded: { 'end-user': { id } },
  }));
  service.GetGroupEventAttendances.mockResolvedValue(ok({ _embedded: { attendances } }));
  service.GetGroupHeadCounts.mockResolvedValue(
    ok({ _embedded: { headcounts: [{ id: 'h', count: 5 }] } }),
  );
  // Only Ann is marked in the request, so her true beats the saved false. Ben is unmarked and
  // keeps the saved false. Eva is unmarked too but has nothing saved, so her true is sent.
  // Likewise the saved count of 5 beats the 3 of the request.
  const checks = new Map(['ann', 'ben', 'eva'].map(id => [id, true]));
  expect((await saveAttendance({ ...request, checks, hasNewCount: false })).ok).toBe(true);
  expect(service.UpdateGroupEventsHeadCounts.mock.lastCall![0].count).toBe(5);
  const [sent] = service.CreateGroupEventAttendances.mock.lastCall!;
  expect(sent.attendances.map(one => one.attended)).toEqual([true, false, true]);
});

test('a note goes into the event as it is by now, and a refused note is a failure', async () => {
  service.GetGroupEvent.mockResolvedValue(ok({ ...opened, title: 'New' }));
  // Headcount and checks succeed here, so the failed result can only come from the note. The
  // refusal holds for one call, and the second save goes through.
  service.UpdateGroupEvent.mockResolvedValueOnce({ ok: false, status: 403 });
  expect(await saveAttendance({ ...request, note: 'Rain' })).toMatchObject({ ok: false });
  service.UpdateGroupEvent.mockResolvedValue(ok({}));
  expect((await saveAttendance({ ...request, note: 'Rain' })).ok).toBe(true);
  expect(service.UpdateGroupEvent.mock.lastCall![0].body).toEqual({
    ...opened,
    title: 'New',
    _embedded: { sessions: [{ id: 's', note: 'Rain' }] },
  });
});
