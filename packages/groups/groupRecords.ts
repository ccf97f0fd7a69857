/** The records of the groups service, with the fields that the app uses. */

import type { groupFrequencies, weekdays } from './groupSchedule';

export const GroupRoles = { Manager: 'manager', Member: 'member' } as const;

export type GroupFrequency = (typeof groupFrequencies)[number];
export type Weekday = (typeof weekdays)[number];

interface Reference {
  id: string;
}

export interface Group {
  id: string;
  name: string;
  description?: string;
  /** Whether anybody can find the group. */
  public: boolean;
  enrollment_type: 'open' | 'closed' | 'request_to_join';
  member_count?: number;
  frequency?: GroupFrequency | null;
  day_of_week?: Weekday | null;
  /** Hours and minutes as one number, such as 930. 0 is midnight. */
  time_of_day?: number | null;
  timezone?: string | null;
  _embedded?: {
    type?: { name: string };
    image?: Reference;
    location?: Reference;
    calendar?: Reference;
    'group-members'?: GroupMember[];
  };
}

export interface GroupMember {
  /** The id of the membership. */
  id: string;
  /** A value of `GroupRoles`, in upper or lower case. */
  role: string;
  messaging_status?: 'invited' | 'active';
  _embedded?: { 'end-user'?: Reference & { first_name?: string; last_name?: string } };
}

/** A meeting place. */
export interface GroupLocation {
  id: string;
  app_key?: string;
  /** The name that people gave it. May be empty. */
  title?: string;
  /** The address in one line. */
  subtitle?: string;
  type?: string[];
  _embedded?: { group?: Reference; address?: GroupAddress };
}

export interface GroupAddress {
  id: string;
  app_key?: string;
  /** Number and street. */
  street?: string;
  city?: string;
  state?: string;
  postal_code?: string;
  country?: string;
  country_obj?: { code: string; name: string };
  latitude?: number;
  longitude?: number;
  _embedded?: { manager?: Reference };
}

export interface GroupEvent {
  id: string;
  title: string;
  start_at?: string;
  end_at?: string;
  timezone?: string | null;
  all_day?: boolean;
  _embedded?: { group?: Reference; images?: Reference[] };
}
