import { useEffect, useSyncExternalStore } from 'react';

import { authEvents } from '~/auth/authEvents';
import {
  type Draft,
  type DraftKeeper,
  emptyDraft,
  removeArrived,
  write,
} from '~/chatClient/composer/draft';
import type { GroupMessage } from '~/chatClient/GroupChannel';

/** Texts that were not sent yet, by conversation. They stay while the user looks at another one. */
const drafts = new Map<string, Draft>();

/** Texts of forms that could not be sent, and wait because a form has room for only one text. */
const formTexts = new Map<string, string[]>();
const listeners = new Set<() => void>();

authEvents.listen(
  'UserLeft',
  () => {
    drafts.clear();
    formTexts.clear();
  },
  'drafts',
);

/**
 * The key of a draft. It names the user: a text that can't be sent because its writer has signed out
 * must not return to the next user's field.
 */
export const draftKeyOf = (userId: string | undefined, channelUrl: string, parentMessageId = 0) =>
  `${userId}/${channelUrl}/${parentMessageId}`;

function store(key: string, draft: Draft | undefined) {
  if (draft) drafts.set(key, draft);
  else drafts.delete(key);
  listeners.forEach(notify => notify());
}

export const draftOf = (key: string): DraftKeeper => ({
  get: () => drafts.get(key) ?? emptyDraft,
  change(update) {
    const draft = drafts.get(key) ?? emptyDraft;
    const changed = update(draft);
    if (changed !== draft) store(key, changed);
  },
});

/** Without a text, the draft is as it was before the user wrote something. `shown` is what the field had. */
export const setDraft = (key: string, text: string | undefined, shown?: string) =>
  text === undefined
    ? store(key, undefined)
    : draftOf(key).change(draft => write(draft, text, shown));

/** Gives a form its text back that could not be sent. If it has another one meanwhile, the text waits. */
export function returnFormDraft(key: string, text: string) {
  if (drafts.get(key)?.text) formTexts.set(key, [...(formTexts.get(key) ?? []), text]);
  else setDraft(key, text);
}

/** Call this when a form opens. If it has no text, it gets one that waits. */
export function reopenFormDraft(key: string) {
  const [text, ...others] = formTexts.get(key) ?? [];
  if (!text || drafts.get(key)?.text) return;
  formTexts.set(key, others);
  setDraft(key, text);
}

function listen(notify: () => void) {
  listeners.add(notify);
  return () => void listeners.delete(notify);
}

/** Keeps texts out of a draft whose messages have arrived after all. */
export function useArrivedMessages(key: string, messages: readonly GroupMessage[]) {
  const draft = useSyncExternalStore(listen, () => drafts.get(key));
  useEffect(
    () => draftOf(key).change(last => removeArrived(last, messages)),
    [key, draft, messages],
  );
}

export const useDraft = (key: string, initialText = '') =>
  useSyncExternalStore(listen, () => drafts.get(key)?.text ?? initialText);
