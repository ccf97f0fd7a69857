import { CalendarDialogResultActions, createEventInCalendarAsync } from 'expo-calendar/legacy';

import type { CalendarEntry } from './CalendarEntry';

/**
 * Opens the system's dialog for a new entry in the calendar. Resolves to whether the user has saved it;
 * Android doesn't tell. Rejects if the dialog can't be opened.
 */
export async function createCalendarEntry(entry: CalendarEntry) {
  const { action } = await createEventInCalendarAsync(entry);
  return action === CalendarDialogResultActions.saved;
}
