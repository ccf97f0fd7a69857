import { NativeModules } from 'react-native';

import type { CalendarEntry } from './CalendarEntry';

/** Browsers have no calendar. A page that simulates a phone brings its own. */
export const createCalendarEntry = (entry: CalendarEntry): Promise<boolean> =>
  NativeModules.Calendar.create(entry);
