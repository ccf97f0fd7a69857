import { mentionListId } from './MentionList';

/** Moves the focus to the person next to the field. The arrow keys go on from there. */
export const focusMentionList = () =>
  Array.from(document.querySelectorAll<HTMLElement>(`#${mentionListId} [role=button]`))
    .at(-1)
    ?.focus();
