import { useSyncExternalStore } from 'react';

import { authEvents } from '~/auth/authEvents';

/** Texts that were not sent yet, by conversation. They stay while the user looks at another one. */
const drafts = new Map<string, string>();
/** The drafts that consist of texts that could not be sent. */
const returned = new Map<string, string>();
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
  if (text === undefined) drafts.delete(key);
  else drafts.set(key, text);
  listeners.forEach(notify => notify());
}

/** Gives a form its text back that could not be sent, unless the user has written another one meanwhile. */
export function returnFormDraft(key: string, text: string) {
  if (!drafts.get(key)) setDraft(key, text);
}

/** Gives a message back that could not be sent, unless the user has written another one meanwhile. */
export function returnDraft(key: string, text: string) {
  const draft = drafts.get(key);
  if (draft && draft !== returned.get(key)) return;
  const all = draft ? `${draft}\n${text}` : text; // several messages can fail at once
  returned.set(key, all);
  setDraft(key, all);
}

function listen(notify: () => void) {
  listeners.add(notify);
  return () => void listeners.delete(notify);
}

export const useDraft = (key: string, initialText = '') =>
  useSyncExternalStore(listen, () => drafts.get(key) ?? initialText);
