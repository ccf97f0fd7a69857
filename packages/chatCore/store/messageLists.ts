import type { GroupMessage } from '~/chatClient/GroupChannel';
import { getMessageIndex, insertTextMessage } from '~/chatClient/messagePosition';

/** Each function returns a new list. Lists have the newest message first. */

type Messages = readonly GroupMessage[];

/** Messages that are being sent all have the id 0. */
const keyOf = ({ messageId, reqId }: GroupMessage) => messageId || reqId;

/** Adds messages, and replaces those that the list has already. */
export const insertMessages = (messages: Messages, list: Messages) =>
  insertTextMessage(messages, [...list]);

/** Replaces messages, and ignores those that the list doesn't have. */
export const updateMessages = (messages: Messages, list: Messages) =>
  list.map(message => messages[getMessageIndex(message, messages)] ?? message);

export const removeMessages = (messages: Messages, list: Messages) =>
  list.filter(message => getMessageIndex(message, messages) < 0);

export function appendOlder(page: Messages, list: Messages) {
  // a page can have the sent form of a message that is still being sent
  const merged = list.map(message =>
    message.messageId ? message : (page[getMessageIndex(message, page)] ?? message),
  );
  const known = new Set(merged.map(keyOf));
  return [...merged, ...page.filter(message => !known.has(keyOf(message)))];
}

/**
 * The messages that a page can't have because they are newer: those that are still being sent, and those
 * that were added to the list while the page was loading. `before` is the list from before the request.
 */
export function newerThanPage(page: Messages, list: Messages, before: Messages) {
  const known = new Set(before.map(({ messageId }) => messageId));
  const newer = list.filter(({ messageId }) => !messageId || !known.has(messageId));
  return removeMessages(page, newer);
}

/**
 * Replaces the newest part of a list with a page that was loaded just now. This adds what is new, and
 * removes what was deleted. `before` is the list from before the request, `from` the time at which the
 * page begins.
 */
export function mergeNewest(
  page: Messages,
  list: Messages,
  before: Messages,
  from = page.at(-1)?.createdAt ?? 0,
) {
  const older = list.filter(({ messageId, createdAt }) => messageId && createdAt < from);
  return insertMessages(newerThanPage(page, list, before), appendOlder(older, page));
}

/** Updates the part of a list between two times with its page. This adds nothing. */
export function updatePart(page: Messages, list: Messages, from: number, end: number) {
  const known = new Set(page.map(({ messageId }) => messageId));
  const isDeleted = ({ messageId, createdAt }: GroupMessage) =>
    messageId && createdAt > from && createdAt < end && !known.has(messageId);
  return updateMessages(
    page,
    list.filter(message => !isDeleted(message)),
  );
}
