/** The records of group events, with the fields that the app uses. Dates are in UTC. */

import type {
  EndUser,
  EndUserProfile,
  GroupLocation,
  GroupMember,
  Reference,
} from './groupRecords';

/** One event, or one date of a repeating event. */
export interface GroupEvent {
  id: string;
  app_key?: string;
  title: string;
  /** Always equal to `title`. */
  event_title?: string;
  description?: string;
  start_at?: string;
  end_at?: string;
  /** The time zone in which the event is shown and edited. */
  timezone?: string | null;
  all_day?: boolean;
  /** In minutes. */
  event_duration?: number;
  published?: boolean;
  status?: 'published';
  visibility?: 'public';
  /** Whether managers are reminded to take attendance. */
  send_attendance_reminder?: boolean;
  /** After a change: the rules of the series that the event belongs to. */
  repetition_rules?: string[];
  _embedded?: {
    group?: Reference & { name?: string };
    calendar?: Reference;
    location?: GroupLocation | null;
    images?: GroupEventImage[];
    /** An event has one session. */
    sessions?: GroupEventSession[];
    'repeating-event'?: Reference & { repetition_rules?: string[] };
  };
}

export interface GroupEventImage {
  id: string;
  /** "wide", "banner" or "square". Older banners have the type "group events banner". */
  type?: string;
  _links?: { related?: { href: string } };
}

export interface GroupEventSession {
  id: string;
  /** Written by whoever took attendance. */
  note?: string;
  _embedded?: {
    counts?: {
      /** How many attended. */
      total?: number;
      missed?: number;
      total_headcount?: number;
    };
  };
}

export interface RepeatingGroupEvent extends Omit<GroupEvent, 'status' | '_embedded'> {
  /** The lines DTSTART and RRULE of iCalendar. */
  repetition_rules: string[];
  num_events_display?: number;
  update_type?: 'unedited';
  published_at?: string;
  _embedded?: Omit<NonNullable<GroupEvent['_embedded']>, 'repeating-event'> & {
    /** The dates of the series. */
    event?: GroupEvent[];
  };
}

/** Whether one person came to an event. */
export interface GroupEventAttendance {
  id: string;
  app_key?: string;
  org_key?: string;
  attended: boolean;
  last_attended?: string;
  _embedded?: {
    'end-user'?: EndUser;
    event?: Reference;
    session?: GroupEventSession;
    profile?: EndUserProfile;
    'group-member'?: GroupMember;
    group?: Reference;
    'group-snapshot'?: Reference;
    /** The event as it was when somebody took attendance. */
    'event-snapshot'?: Reference & { start_at?: string; timezone?: string };
    'session-snapshot'?: Reference & { title?: string };
  };
}

export interface WrittenAttendance {
  app_key: string;
  attended: boolean;
  _embedded: { 'end-user': Reference; event: Reference; session: Reference };
}

export interface GroupEventHeadcount {
  id: string;
  app_key: string;
  org_key?: string;
  /** In a small group only the guests, because its members are marked one by one. */
  count: number;
  _embedded?: {
    event?: Reference;
    session?: Reference;
    'repeating-event'?: Reference;
    location?: GroupLocation;
  };
}
