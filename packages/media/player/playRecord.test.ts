/*
 * Tests how a play record finds, creates and updates what the service keeps for one user and one
 * item. The real code runs against a fake network: `servePlays` sets what a search finds, and
 * `writes` reads back what was sent. Tests replace `network.answer` midway, to cut the connection
 * or to let another device change the progress.
 */
import { network } from '#test/fakeNetwork';

import { createPlayRecord } from './playRecord';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

/**
 * The last part of the address tells the kinds of write apart: `media-plays` for a new record, the
 * record's id for an update.
 */
const writes = () =>
  network.sent
    .filter(({ method }) => method !== 'GET')
    .map(({ method, url, body }) => [method, url.split('/').at(-1), JSON.parse(body!)] as const);

/** The service, with the plays of one user for one item. */
function servePlays(plays: object[]) {
  network.answer = ({ method, body }) => {
    if (method === 'GET')
      return { body: { count: plays.length, _embedded: { 'media-plays': plays } } };
    // The sent data has no id, so even an update is answered with `new`. The record still keeps
    // its id, because `write` prefers the one it knows.
    return { body: { id: 'new', ...JSON.parse(body!) } };
  };
}

const start = () =>
  createPlayRecord(
    { appKey: 'CHURCH', userId: 'ann', mediaItemId: 'sermon' },
    { onChange() {}, resume },
  );
const resume = jest.fn(() => false);
const at = (position: number) => ({ position, duration: 60_000 });

test('one viewing makes one record, also when writes overlap', async () => {
  servePlays([]);
  const record = start();
  // The first save waits for the search that `refresh` began. Meanwhile 3000 replaces 2000 as the
  // next progress, so two writes are left of three saves.
  await Promise.all([
    record.refresh(),
    record.save(at(1000)),
    record.save(at(2000)),
    record.save(at(3000)),
  ]);
  expect(writes()).toEqual([
    ['POST', 'media-plays', expect.objectContaining({ progress_ms: 1000, play_count: 1 })],
    ['PATCH', 'new', expect.objectContaining({ progress_ms: 3000, play_count: 1 })],
  ]);
});

test('a viewing counts once, and no progress is negative or after the end', async () => {
  servePlays([{ id: 'old', play_count: 4 }]);
  const record = start();
  expect(record.isDue()).toBe(true);
  await record.save(at(-1000));
  expect(record.isDue()).toBe(false);
  await record.save(at(61_000));
  await record.save({ position: 5000, duration: 0 });
  const saved = writes().map(([, id, { progress_ms, play_count }]) => [
    id,
    progress_ms,
    play_count,
  ]);
  // The count rises from 4 to 5 with the first write only. Without a duration no progress is sent,
  // as the position can't be limited to the end.
  expect(saved).toEqual([
    ['old', 0, 5],
    ['old', 60_000, 5],
    ['old', undefined, 5],
  ]);
});

test('after a lost response it looks for the record before it writes', async () => {
  const record = start();
  servePlays([]);
  await record.refresh();
  network.answer = network.offline;
  await record.save(at(1000));
  expect(record.isDue()).toBe(false); // it doesn't try again with each report of the player
  // The failed write has made the record uncertain, so this save searches first. The search fails
  // too, and no second POST goes out.
  await record.save(at(1000));
  expect(writes()).toMatchObject([['POST', 'media-plays', {}]]);
  network.sent = [];
  servePlays([{ id: 'old', play_count: 1 }]);
  await record.save(at(2000));
  expect(writes()).toMatchObject([['PATCH', 'old', { play_count: 2 }]]);
});

test('after a pause it looks where the user has gone on elsewhere, before it saves', async () => {
  const now = jest.spyOn(Date, 'now');
  const here = { id: 'old', progress_ms: 20_000 };
  servePlays([here]);
  const record = start();
  await record.refresh();
  expect(resume.mock.calls).toEqual([[here, 0, undefined]]);
  record.follow();
  await record.save(at(20_000));

  const elsewhere = { id: 'old', progress_ms: 50_000 };
  servePlays([elsewhere]);
  // A minute without reports exceeds the 5 seconds after which `follow` searches again.
  now.mockReturnValue(Date.now() + 60_000);
  network.sent = [];
  resume.mockClear().mockReturnValueOnce(true);
  record.follow();
  // This save shares the search that `follow` has started. As `resume` returns true, the 21
  // seconds are dropped instead of overwriting the 50.
  await record.save(at(21_000));
  expect(resume.mock.calls).toEqual([[elsewhere, 20_000, 21_000]]);
  expect(writes()).toEqual([]);
  now.mockRestore();
});

test('what a paused player could not save is sent again', async () => {
  jest.useFakeTimers();
  servePlays([{ id: 'old', progress_ms: 1000 }]);
  const record = start();
  await record.refresh();
  network.answer = network.offline;
  await record.save(at(2000));
  // The first retry comes after 10 seconds and fails as well, which doubles the wait. The next one
  // is due 20 seconds later, when the service answers again.
  await jest.advanceTimersByTimeAsync(10_000);
  servePlays([{ id: 'old', progress_ms: 1000 }]);
  network.sent = [];
  await jest.advanceTimersByTimeAsync(20_000);
  expect(writes()).toMatchObject([['PATCH', 'old', { progress_ms: 2000 }]]);
  await jest.advanceTimersByTimeAsync(300_000);
  expect(writes()).toHaveLength(1);
  jest.useRealTimers();
});
