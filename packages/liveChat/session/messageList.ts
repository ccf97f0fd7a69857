import type { ChatMessage } from '~/chatClient/ChatClient';

/** All lists have the newest message first, and each message once. */

export function removeMessage(messageId: number, list: ChatMessage[]) {
  const index = list.findIndex(message => message.messageId === messageId);
  return list.filter((_, at) => at !== index);
}

export function appendOlder(page: ChatMessage[], list: ChatMessage[]) {
  const known = new Set(list.map(({ messageId }) => messageId));
  return [...list, ...page.filter(({ messageId }) => !known.has(messageId))];
}

/**
 * Updates a list with the newest page, for example after a lost connection. `isGap` is true if
 * messages between the page and the list may be missing: then only the page and newer messages stay.
 * With `dropsOlder` that is always so.
 */
export function mergeNewest(page: ChatMessage[], list: ChatMessage[], dropsOlder = false) {
  if (!page.length) return { messages: list, isGap: dropsOlder };
  const [newest, oldest] = [page[0], page.at(-1)!];
  const newer = list.filter(({ createdAt }) => createdAt > newest.createdAt);
  const older = list.filter(({ createdAt }) => createdAt < oldest.createdAt);
  const isGap = dropsOlder || !list.some(({ messageId }) => messageId === oldest.messageId);
  return { messages: appendOlder(isGap ? [] : older, [...newer, ...page]), isGap };
}
