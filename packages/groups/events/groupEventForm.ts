import type { UploadedPicture } from '~/upload/KitEditableImage';

import type { GroupEvent } from '../groupEventRecords';
import type { GroupLocation } from '../groupRecords';
import { type EventTimes, getDefaultTimes, readTimes } from './eventTimes';
import { never, parseRRule, type RepeatSetting } from './repeatRules';

const bannerTypes: unknown[] = ['banner', 'group events banner'];

/** The address of an event's large picture. */
export const getBanner = ({ _embedded }: GroupEvent) =>
  _embedded?.images?.find(({ type }) => bannerTypes.includes(type))?._links?.related?.href;

/** What people enter for an event. */
export interface GroupEventForm {
  title: string;
  description: string;
  times: EventTimes;
  isAllDay: boolean;
  repeat: RepeatSetting;
  location?: GroupLocation;
  /** A text is the address of the event's own picture. */
  picture?: string | UploadedPicture;
  sendsReminder: boolean;
}

type Field = keyof GroupEventForm;

/** The start of one manager and the end of another could make an event that ends before it begins. */
const timeFields: readonly Field[] = ['times', 'isAllDay', 'repeat'];

const isChanged = (field: Field, before: GroupEventForm, form: GroupEventForm) =>
  JSON.stringify(form[field]) !== JSON.stringify(before[field]);

export const hasNewTimes = (before: GroupEventForm, form: GroupEventForm) =>
  timeFields.some(field => isChanged(field, before, form));

/** Puts what people have changed in their form into that of the event as it is by now. */
export function applyChanges(
  latest: GroupEventForm,
  before: GroupEventForm,
  form: GroupEventForm,
): GroupEventForm {
  const changed = (Object.keys(latest) as Field[]).filter(field =>
    timeFields.includes(field) ? hasNewTimes(before, form) : isChanged(field, before, form),
  );
  return { ...latest, ...Object.fromEntries(changed.map(field => [field, form[field]])) };
}

const isStart = (line: string) => Number(line.startsWith('DTSTART'));

/** The iCalendar lines of a series: DTSTART, then RRULE. Other programs may store them in another order. */
export const getRules = (event?: GroupEvent) =>
  [...(event?._embedded?.['repeating-event']?.repetition_rules ?? [])].sort(
    (one, other) => isStart(other) - isStart(one),
  );

function readRepeat(event?: GroupEvent): RepeatSetting {
  const { frequency = never, stopEventDate } = parseRRule(getRules(event)[1]) ?? {};
  return { frequency, stopEventDate };
}

export const readForm = (event: GroupEvent | undefined, timezone: string): GroupEventForm => ({
  title: event?.title ?? '',
  description: event?.description ?? '',
  times: event ? readTimes(event, timezone) : getDefaultTimes(timezone),
  isAllDay: event?.all_day ?? false,
  repeat: readRepeat(event),
  location: event?._embedded?.location ?? undefined,
  picture: event && getBanner(event),
  sendsReminder: event?.send_attendance_reminder ?? true,
});
