/*
 * Pins down how message lists are changed and merged, using lists written as plain ids with the
 * newest first. Each merge case names the page, the list before, the list after and whether a gap
 * is reported.
 */
import type { ChatMessage } from '~/chatClient/ChatClient';
import { insertTextMessage } from '~/chatClient/messagePosition';

import { mergeNewest, removeMessage } from './messageList';

/** Messages whose id and time are the same number. */
const list = (...ids: number[]): ChatMessage[] =>
  ids.map(messageId => ({
    messageId,
    createdAt: messageId,
    message: '',
    isIdentical: other => other.messageId === messageId,
  }));
const idsOf = (messages: ChatMessage[]) => messages.map(({ messageId }) => messageId);

test('inserts messages at their time, and replaces identical ones', () => {
  const [late, same] = list(3, 4);
  const messages = insertTextMessage([late, same], list(5, 4, 1));
  expect(idsOf(messages)).toEqual([5, 4, 3, 1]);
  // Compares by identity: the inserted 4 has replaced the one in the list, which equal ids alone
  // wouldn't show.
  expect(messages[1]).toBe(same);
});

test('removes a message, and ignores an unknown id', () => {
  expect(idsOf(removeMessage(2, list(3, 2, 1)))).toEqual([3, 1]);
  expect(idsOf(removeMessage(9, list(3, 2, 1)))).toEqual([3, 2, 1]);
});

test.each([
  ['the first page', [5, 4], [], [5, 4], true],
  ['nothing new', [5, 4], [5, 4, 3], [5, 4, 3], false],
  ['new messages', [6, 5, 4], [4, 3, 2], [6, 5, 4, 3, 2], false],
  ['a message that was deleted', [6, 4], [6, 5, 4, 3], [6, 4, 3], false],
  ['a message that arrived during the load', [5, 4], [6, 5, 4, 3], [6, 5, 4, 3], false],
  ['more new messages than a page has', [9, 8, 7], [4, 3], [9, 8, 7], true],
  ['an empty page', [], [4, 3], [4, 3], false],
])('merges %s', (_, page, before, after, isGap) => {
  // Page 5, 4 on list 6, 5, 4, 3 keeps the newer 6 and the older 3, because the page's oldest id
  // is known. Page 9, 8, 7 on 4, 3 drops the list, because 7 is unknown.
  const merged = mergeNewest(list(...page), list(...before));
  expect([idsOf(merged.messages), merged.isGap]).toEqual([after, isGap]);
});
