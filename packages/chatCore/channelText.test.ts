/*
 * Pins down the limits at which the texts for times, names and threads change. The clock stands
 * still at noon on Wednesday, 15 July 2026, local time, and the expected days and hours follow
 * from that.
 */
import type { GroupMessage } from '~/chatClient/GroupChannel';

import {
  channelTimeSince,
  formatDirectChannelName,
  formatSnackList,
  inviteTimeSince,
  mapThreads,
} from './channelText';

const hour = 3_600_000;
const day = 24 * hour;

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 6, 15, 12) }));
afterEach(() => jest.useRealTimers());

// The limits are exclusive: exactly 60 seconds is still "Just now", and exactly 6 days still gives
// the weekday. 13 hours ago was 11 PM, so the calendar day decides, not the 24 hours. The year
// appears from two full years on, so 400 days go without it.
test.each([
  [60_000, 'Just now'],
  [5 * 60_000, '5 min'],
  [2 * hour, '10:00 AM'],
  [13 * hour, 'Yesterday'],
  [6 * day, 'Thu'],
  [7 * day, 'Jul 8'],
  [400 * day, 'Jun 10'],
  [800 * day, 'May 6 24'],
])('a message from %i ms ago is from "%s"', (age, text) =>
  expect(channelTimeSince(Date.now() - age)).toBe(text),
);

// Ages are rounded, not cut off: 12 hours are half a day and become 1, and 45 days are 1.5 months
// and become 2.
test.each([
  [11 * hour, 'less than a day ago'],
  [12 * hour, '1 day ago'],
  [36 * hour, '2 days ago'],
  [45 * day - hour, '45 days ago'],
  [45 * day, '2 months ago'],
])('an invitation from %i ms ago was sent %s', (age, text) =>
  expect(inviteTimeSince(Date.now() - age)).toBe(text),
);

// A single name left over is written out, since "1 more" would save nothing: four names are all
// shown despite the maximum of 3.
test.each([
  ['A', 'A invited'],
  ['AB', 'A and B invited'],
  ['ABCD', 'A, B, C and D invited'],
  ['ABCDE', 'A, B, C and 2 more invited'],
])('lists the names %s', (names, text) =>
  expect(formatSnackList([...names], 'invited', 3)).toBe(text),
);

test('names a direct conversation after the others, without blocked people', () => {
  const people = ['Me Myself', 'Ann Lee', 'Ben Ode', 'Cy Fox', 'Di Roe', 'Ed Poe'].map(
    nickname => ({
      userId: nickname,
      nickname,
    }),
  );
  // `count` includes the user, so 6 people are 5 others: three first names and "+2".
  const nameOf = (count: number, blocked: typeof people = []) =>
    formatDirectChannelName(people[0], people.slice(0, count), blocked);
  expect([1, 2, 3, 6].map(count => nameOf(count))).toEqual([
    'Me Myself',
    'Ann Lee',
    'Ann, Ben',
    'Ann, Ben, Cy, +2',
  ]);
  expect(nameOf(3, [people[1]])).toBe('Ben Ode');
});

test('groups messages into threads, the latest active one first', () => {
  const message = (messageId: number, parentMessageId = 0, replyCount = 0) =>
    ({
      messageId,
      parentMessageId,
      createdAt: messageId,
      threadInfo: { replyCount },
    }) as GroupMessage;
  // Newest first, as `mapThreads` expects. Message 3 has neither a parent nor replies and drops
  // out. The last replies, 5 and 4, decide the order of the threads.
  const threads = mapThreads([
    message(5, 1),
    message(4, 2),
    message(3),
    message(2, 0, 1),
    message(1, 0, 1),
  ]);
  expect(threads.map(thread => thread.map(({ messageId }) => messageId))).toEqual([
    [1, 5],
    [2, 4],
  ]);
});
