/*
 * Checks which messages become rows, where the day and "new" marks go and how rows find the
 * messages they refer to. Messages are built with only the fields that toChatRows reads, and
 * describeRows shortens each row to a string such as "5 day new". The lists must be newest first,
 * because toChatRows takes the next item for the older one.
 */
import type { GroupMessage } from '~/chatClient/GroupChannel';
import type { MessageData } from '~/chatCore/sdk/messageData';

import { toChatRows } from './chatRows';

/**
 * Local time, because toChatRows compares local dates; the tests then hold in any time zone.
 */
const time = (day: number, hour: number) => new Date(2027, 0, day, hour).getTime();

/**
 * A reply carries the id of its parent, but its copy for the channel has 0, and by that the
 * channel's list keeps it.
 */
const message = (messageId: number, createdAt: number, data: MessageData = {}) =>
  ({
    messageId,
    createdAt,
    data: JSON.stringify(data),
    parentMessageId: data.replyId && !data.inChannel ? data.replyId : 0,
  }) as GroupMessage;

/** The ids of the rows, with "day" and "new" for their separators. */
const describeRows = (
  messages: GroupMessage[],
  options: Partial<Parameters<typeof toChatRows>[1]> = {},
) =>
  toChatRows(messages, { isThread: false, newSince: Infinity, isComplete: false, ...options }).map(
    ({ message, startsDay, isNew }) =>
      [message.messageId, startsDay && 'day', isNew && 'new'].filter(Boolean).join(' '),
  );

/**
 * Messages 3 and 4 are the same reply: 3 belongs to the thread, and 4 is its copy in the channel.
 */
const thread = [
  message(1, time(1, 9)),
  message(2, time(2, 9), { replyId: 1 }),
  message(3, time(2, 10), { replyId: 1, sentToChannel: true }),
  message(4, time(2, 10), { replyId: 1, sentToChannel: true, inChannel: true }),
].reverse();

test('a reply shows in its thread, and in the channel only if it was sent there too', () => {
  // Message 1 has no "day", because an older message of the same day might still be loaded.
  expect(describeRows(thread)).toEqual(['4 day', '1']);
  expect(describeRows(thread, { isThread: true })).toEqual(['3', '2', '1']);
});

test('a day and the unread part begin with the first row that is seen', () => {
  // The slice keeps messages 2 and 1. Message 2 is newer than newSince and the first of its day,
  // but it is a reply that the channel hides, so both marks go to 5.
  const messages = [message(6, time(2, 12)), message(5, time(2, 11)), ...thread.slice(2)];
  expect(describeRows(messages, { newSince: time(1, 10) })).toEqual(['6', '5 day new', '1']);
});

// The oldest loaded row gets its marks only when isComplete says that nothing comes before it.
test('a conversation that is all new is marked once its first message is loaded', () => {
  const messages = [message(2, time(1, 10)), message(1, time(1, 9))];
  expect(describeRows(messages, { newSince: 0 })).toEqual(['2', '1']);
  expect(describeRows(messages, { newSince: 0, isComplete: true })).toEqual(['2', '1 day new']);
});

// Message 1 is exactly as old as newSince and so not new, and 2 is the user's own, which leaves 3
// to be marked.
test('the user’s own messages are never new', () => {
  const own = { ...message(2, time(1, 10)), isUser: true } as GroupMessage;
  const messages = [message(3, time(1, 11)), own, message(1, time(1, 9))];
  expect(describeRows(messages, { newSince: time(1, 9) })).toEqual(['3 new', '2', '1']);
});

test('finds the messages to which others refer, and ignores data that can’t be read', () => {
  const rows = toChatRows(
    [
      message(3, time(1, 11), { answeredId: 1 }),
      { ...message(2, time(1, 10)), data: '{oops' } as GroupMessage,
      message(1, time(1, 9)),
    ],
    { isThread: false, newSince: Infinity, isComplete: true },
  );
  expect(rows.map(({ answeredPrayer }) => answeredPrayer?.messageId)).toEqual([
    1,
    undefined,
    undefined,
  ]);
});
