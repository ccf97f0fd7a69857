import {
  CalendarDialogResultActions,
  createEventInCalendarAsync,
  requestCalendarPermissionsAsync,
} from 'expo-calendar/legacy';
import { Platform } from 'react-native';

import type { CalendarEntry } from './CalendarEntry';

/**
 * Opens the system's dialog for a new entry in the calendar. Resolves to whether the user has saved it;
 * Android doesn't tell. Rejects if the dialog can't be opened.
 */
export async function createCalendarEntry(entry: CalendarEntry) {
  // newer systems show the dialog without a permission
  if (Platform.OS === 'ios' && parseInt(Platform.Version, 10) < 17)
    await requestCalendarPermissionsAsync();
  const { action } = await createEventInCalendarAsync(entry);
  return action === CalendarDialogResultActions.saved;
}
