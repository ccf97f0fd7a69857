import { useSyncExternalStore } from 'react';

import { authEvents } from '~/auth/authEvents';
import type { GroupMessage } from '~/chatClient/GroupChannel';

/** Texts that were not sent yet, by conversation. They stay while the user looks at another one. */
const drafts = new Map<string, string>();

/** A text that could not be sent, with the request id of its message. */
interface Unsent {
  text: string;
  reqId?: string;
}

/** What drafts consist of that the user has not changed since their texts could not be sent. */
const returned = new Map<string, Unsent[]>();
const listeners = new Set<() => void>();

authEvents.listen(
  'UserLeft',
  () => {
    drafts.clear();
    returned.clear();
  },
  'drafts',
);

/**
 * The key of a draft. It names the user: a text that can't be sent because its writer has signed out
 * must not return to the next user's field.
 */
export const draftKeyOf = (userId: string | undefined, channelUrl: string, parentMessageId = 0) =>
  `${userId}/${channelUrl}/${parentMessageId}`;

/** Without a text, the draft is as it was before the user wrote something. */
export function setDraft(key: string, text: string | undefined) {
  if (!text) returned.delete(key); // what the user writes next is another message
  if (text === undefined) drafts.delete(key);
  else drafts.set(key, text);
  listeners.forEach(notify => notify());
}

/** Gives a form its text back that could not be sent, unless the user has written another one meanwhile. */
export function returnFormDraft(key: string, text: string) {
  if (!drafts.get(key)) setDraft(key, text);
}

const textOf = (unsent: readonly Unsent[]) => unsent.map(({ text }) => text).join('\n');

/** The texts that were returned to a draft. Undefined if the user has written something else meanwhile. */
function getUnsent(key: string) {
  const unsent = returned.get(key) ?? [];
  return (drafts.get(key) ?? '') === textOf(unsent) ? unsent : undefined;
}

function setUnsent(key: string, unsent: Unsent[]) {
  returned.set(key, unsent);
  setDraft(key, textOf(unsent));
}

/** Gives a message back that could not be sent, unless the user has written another one meanwhile. */
export function returnDraft(key: string, text: string, reqId?: string) {
  const unsent = getUnsent(key);
  if (unsent) setUnsent(key, [...unsent, { text, reqId }]); // several messages can fail at once
}

/** The request ids of the texts that were returned to a draft. */
export const getReturnedIds = (key: string) =>
  (getUnsent(key) ?? []).flatMap(({ reqId }) => reqId ?? []);

/** Takes the texts out of a draft whose messages have arrived after all. */
export function removeArrived(key: string, messages: readonly GroupMessage[]) {
  const arrived = new Set(messages.map(({ messageId, reqId }) => messageId && reqId));
  const unsent = getUnsent(key) ?? [];
  const left = unsent.filter(({ reqId }) => !reqId || !arrived.has(reqId));
  if (left.length < unsent.length) setUnsent(key, left);
}

function listen(notify: () => void) {
  listeners.add(notify);
  return () => void listeners.delete(notify);
}

export const useDraft = (key: string, initialText = '') =>
  useSyncExternalStore(listen, () => drafts.get(key) ?? initialText);
