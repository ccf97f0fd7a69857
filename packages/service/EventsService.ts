import { getEnvironment } from '~/kit/environment';

import { type ListBody, type ReadOptions, readResource } from './readResource';

/** One occurrence of an event. */
export interface CheckInEvent {
  id: string;
  title: string;
  status?: string;
  start_at: string;
  end_at: string;
  timezone?: string;
  all_day?: boolean;
  /** "public" for events that are open to everybody. */
  visibility?: string;
  _embedded?: {
    /** Needs the include "sessions". The check-in of the event ends with that of the first one. */
    sessions?: EventSession[];
    calendars?: { id: string }[];
    /** The series to which this occurrence belongs. */
    'repeating-event'?: { id: string };
    images?: { id: string; updated_at?: string }[];
  };
}

/** A room or group of an event, into which people are checked in. */
export interface EventSession {
  id: string;
  title: string;
  type: 'adult' | 'child' | 'everyone';
  check_in_start_at: string;
  check_in_end_at: string;
  /** By what the session suits children. */
  suggestion_type?: 'age' | 'grade' | 'none';
  /** In months. The last month counts: ages 3 to 5 are 36 to 71. */
  min_age?: number;
  max_age?: number;
  /** 1 is before kindergarten, 2 is kindergarten, 3 is the first grade: see `getGradeOrdinal`. */
  min_grade?: number;
  max_grade?: number;
  /** How many people are checked in now, and were in all. See `withCheckInCounts`. */
  active_check_in_count?: number;
  total_check_in_count?: number;
  _embedded?: {
    /** Needs the include "event". */
    event?: CheckInEvent;
  };
}

export interface EventCalendar {
  id: string;
  title: string;
  color: string;
}

type OneOrAll = ReadOptions & { id?: string };

const host = () => getEnvironment().eventsService;

/** The query part with which sessions come with their counts. */
export const withCheckInCounts = [
  ['session_check_in', 'active_check_in_count,total_check_in_count'],
] as const;

/** The events of an app, their sessions, and the calendars to which they belong. */
export const EventsService = {
  GetEvent: ({ id, ...options }: OneOrAll) =>
    readResource<CheckInEvent>({ host: host(), resource: 'events', id }, options),

  GetEvents: (options: ReadOptions) =>
    readResource<ListBody<'events', CheckInEvent>>({ host: host(), resource: 'events' }, options),

  GetSession: ({ id, ...options }: OneOrAll) =>
    readResource<EventSession>({ host: host(), resource: 'sessions', id }, options),

  GetSessions: (options: ReadOptions) =>
    readResource<ListBody<'sessions', EventSession>>(
      { host: host(), resource: 'sessions', skipTimestamp: true },
      options,
    ),

  GetCalendar: ({ id, ...options }: ReadOptions & { id: string }) =>
    readResource<EventCalendar>(
      { host: host(), resource: 'calendars', id, skipTimestamp: true },
      options,
    ),
};
