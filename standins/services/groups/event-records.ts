import { HttpError } from '../http/http-error.ts';
import { readRecord } from '../http/service.ts';

/** What all dates of a series have in common. */
export interface SharedFields {
  /** The id of the group. */
  group: string;
  title: string;
  description?: string;
  timezone: string;
  all_day?: boolean;
  send_attendance_reminder?: boolean;
  /** In fixtures: the id of an image in all its sizes. */
  image?: string;
  images?: { id: string; type: string }[];
  /** The id of a record in `fixtures/group-locations.json`. */
  location?: string;
}

/** An event, or one date of a series: a record in `fixtures/group-events.json`. */
export interface GroupEvent extends SharedFields {
  id: string;
  start_at: string;
  end_at: string;
  /** What the managers wrote with the attendance. */
  note?: string;
  /** The id of the series, and the day for which its rules made this date. */
  series?: string;
  day?: string;
}

const sharedNames = [
  'group',
  'title',
  'description',
  'timezone',
  'all_day',
  'send_attendance_reminder',
  'image',
  'images',
  'location',
] as const satisfies (keyof SharedFields)[];

/** Copies what all dates of a series have in common. */
export const pickShared = (record: SharedFields) =>
  Object.fromEntries(sharedNames.map(name => [name, record[name]])) as unknown as SharedFields;

type Reference = { id?: string } | null;

interface EventBody extends Record<string, unknown> {
  _embedded?: {
    group?: Reference;
    location?: Reference;
    images?: { id: string; type: string }[] | null;
    sessions?: { note?: string }[];
  };
}

const fields = [
  'title',
  'description',
  'start_at',
  'end_at',
  'timezone',
  'all_day',
  'send_attendance_reminder',
] as const;

/** The group that a new event names. */
export const groupOf = (body: unknown) =>
  (readRecord(body) as EventBody)._embedded?.group?.id ?? '';

/** The changes in the body of a request. Fields that it doesn't name stay as they are. */
export function readEvent(request: unknown, before: Partial<GroupEvent> = {}): GroupEvent {
  const body = readRecord(request) as EventBody;
  const { location, images, sessions } = body._embedded ?? {};
  const event = {
    ...before,
    ...Object.fromEntries(fields.filter(name => name in body).map(name => [name, body[name]])),
    ...(location !== undefined && { location: location?.id }),
    ...(images && { images: images.map(({ id, type }) => ({ id, type })), image: undefined }),
    ...(sessions?.[0] && { note: sessions[0].note }),
  } as GroupEvent;
  const length = Date.parse(event.end_at) - Date.parse(event.start_at);
  if (!event.title?.trim() || !event.timezone || !(length >= 0))
    throw new HttpError(400, 'An event needs a title, a time zone, a start, and an end after it.');
  return event;
}
