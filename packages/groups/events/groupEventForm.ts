import type { UploadedPicture } from '~/upload/KitEditableImage';

import type { GroupEvent } from '../groupEventRecords';
import type { GroupLocation } from '../groupRecords';
import { type EventTimes, getDefaultTimes, readTimes } from './eventTimes';
import { parseRRule, type RepeatSetting } from './repeatRules';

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

export const getRules = (event?: GroupEvent) =>
  event?._embedded?.['repeating-event']?.repetition_rules ?? [];

export const readForm = (event: GroupEvent | undefined, timezone: string): GroupEventForm => ({
  title: event?.title ?? '',
  description: event?.description ?? '',
  times: event ? readTimes(event, timezone) : getDefaultTimes(timezone),
  isAllDay: event?.all_day ?? false,
  repeat: parseRRule(getRules(event)[1]),
  location: event?._embedded?.location ?? undefined,
  picture: event && getBanner(event),
  sendsReminder: event?.send_attendance_reminder ?? true,
});
