import { inZone, type Moment } from '~/kit/dates';
import { hostPlatform } from '~/kit/host';
import { kitAlert } from '~/kit/overlays/kitAlert';

import { createCalendarEntry } from './deviceCalendar';
import {
  type EventDetailFeed,
  type EventSchedule,
  getEventSchedule,
  getEventScheduleTimezone,
  getEventShareAction,
  getLocationAddressAsString,
} from './eventFeed';

export const successAlertText = {
  title: 'Event Added',
  message: 'This event has been added to your calendar.',
};

export const errorAlertText = {
  title: 'Could not add to calendar',
  message: 'An error occurred while attempting to add the event to your calendar.',
};

/** All-day events keep their day, also on a device in another time zone. */
function toISO(date: Moment, schedule: EventSchedule) {
  const timezone = getEventScheduleTimezone(schedule);
  const isWholeDay = schedule.allDay && timezone;
  return (isWholeDay ? date.clone().tz(timezone).local(true) : date).toISOString();
}

export const getStartISOForEventSchedule = (schedule: EventSchedule) =>
  toISO(inZone(schedule.startDate), schedule);

/** An event without an end lasts an hour. */
export function getEndISOForEventSchedule(schedule: EventSchedule) {
  const { startDate, endDate } = schedule;
  return toISO(endDate ? inZone(endDate) : inZone(startDate).add(1, 'hour'), schedule);
}

/** Calendars on Android have no field for the URL. */
export const getEventNotesForCalendar = ({ subtitle, body }: EventDetailFeed, url?: string) =>
  [subtitle, body, hostPlatform === 'android' && url].filter(Boolean).join('\r\n\r\n');

/** Opens the system's dialog for a new calendar entry. Rejects after it has shown an error. */
export async function addToCalendar(event: EventDetailFeed) {
  try {
    const schedule = getEventSchedule(event)!;
    const url = getEventShareAction(event)?.shareUrl;
    const isSaved = await createCalendarEntry({
      title: event.title,
      startDate: getStartISOForEventSchedule(schedule),
      endDate: getEndISOForEventSchedule(schedule),
      allDay: schedule.allDay,
      notes: getEventNotesForCalendar(event, url),
      location: getLocationAddressAsString(event.location),
      url,
    });
    if (isSaved) kitAlert(successAlertText.title, successAlertText.message);
  } catch (error) {
    kitAlert(errorAlertText.title, errorAlertText.message);
    throw error;
  }
}
