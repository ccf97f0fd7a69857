/*
 * Combines the event and check-ins from `usePreCheckEvent` with the saved and the suggested
 * selections into what the pre-check screens need. The event comes first, because the storage key
 * and the request for suggestions both depend on it. The result is undefined until enough is
 * loaded to choose, and also when there is no household.
 */
import { useUserLoad } from '~/auth/useUserLoad';
import { useReloadWithPage } from '~/blocks/page/useReloadWithPage';
import { endUserIdOf } from '~/checkIn/endUserIdOf';
import type { PreCheckSelection } from '~/checkIn/preCheckPass';
import { suggestSessions } from '~/checkIn/suggestSessions';
import { useShellContext } from '~/kit/ShellContext';

import { getGroups, getSelections, toSelection } from './selections';
import { idsOf, usePreCheckEvent } from './usePreCheckEvent';
import { useStoredItem } from './useStoredItem';

/** What the signed-in member can check in to today, and with whom. */
export function usePreCheck() {
  const { appKey } = useShellContext().app;
  const { isReady, reload, ...attendance } = usePreCheckEvent();
  const { event, household } = attendance;
  const [saved, save] = useStoredItem(event && `pre-check:${event.id}`);
  // Guests are left out here, so no suggestions are requested for them.
  const members =
    household && event
      ? getGroups(household, event).flatMap(({ name, people }) => (name === 'guests' ? [] : people))
      : [];
  // The member ids are part of the key, so a change in the household leads to other suggestions.
  const suggestions = useUserLoad(
    event && ['suggested-sessions', appKey, event.id, idsOf(members.map(endUserIdOf))],
    async (read, appKey, eventId) => {
      const found = await suggestSessions(read, { appKey, eventId }, members);
      return found.map(({ profile, session }) => toSelection(profile, session));
    },
  );
  useReloadWithPage(reload);

  // whoever is checked in needs the codes, and no pass
  const needsPass = event && !attendance.active.length;
  // Undefined means that storage is still being read, whereas null means that nothing is saved and
  // does not hold up the result.
  const isLoading =
    !isReady || (needsPass && (saved === undefined || suggestions.status === 'loading'));
  if (isLoading || !household) return undefined;

  const suggested = suggestions.data ?? [];
  const choice = { ...attendance, saved: parse(saved), suggestions: suggested };
  return {
    ...attendance,
    household,
    suggestions: suggested,
    chosen: event ? getSelections({ ...choice, event, household }) : [],
    save: (selections: PreCheckSelection[]) => save(JSON.stringify(selections)),
  };
}

export type PreCheck = NonNullable<ReturnType<typeof usePreCheck>>;

/**
 * Unparsable text or JSON other than an array gives an empty list, which `getSelections` treats as
 * nothing saved.
 */
function parse(text?: string | null): PreCheckSelection[] {
  try {
    const saved = JSON.parse(text ?? '');
    return Array.isArray(saved) ? saved : [];
  } catch {
    return [];
  }
}
