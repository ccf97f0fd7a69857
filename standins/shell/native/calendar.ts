/*
 * Stands in for the phone's calendar by asking the user in a dialog; nothing is stored.
 */
import type { createCalendarEntry } from '~/events/deviceCalendar';

import { answers } from './bridge';
import { isIos } from './device';
import { ask } from './question';

/** The calendar of the phone. To refuse it: `window.shell.answers.calendar = false`. */
export const calendar: { create: typeof createCalendarEntry } = {
  async create({ title = '', startDate, endDate, location }) {
    if (answers.calendar === false) throw new Error('The user has refused access to the calendar.');
    const times = [startDate, endDate].map(time => new Date(time).toLocaleString());
    // Drops a missing title or location, so that no blank line remains.
    const text = [title, times.join(' – '), location].filter(Boolean).join('\n');
    const isSaved = await ask({ title: 'New event', text, yes: 'Add', no: 'Cancel' });
    // On Android the result is false even after "Add".
    return isIos && isSaved; // Android doesn't tell
  },
};
