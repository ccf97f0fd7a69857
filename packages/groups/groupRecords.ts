/** The records of the groups service, with the fields that the app uses. */

import type { groupFrequencies, weekdays } from '~/listItems/groupSchedule';

export const GroupRoles = { Manager: 'manager', Member: 'member' } as const;

export type GroupFrequency = (typeof groupFrequencies)[number];
export type Weekday = (typeof weekdays)[number];

/** A record of which only the id is known. */
export interface Reference {
  id: string;
}

/** A list of records, under the name that the service gives it. */
export interface Collection<Name extends string, Item> {
  /** How many records this response has. */
  count?: number;
  /** How many there are in all. Only some requests ask for it. */
  total?: number;
  _embedded?: { [name in Name]?: Item[] };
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
    type?: GroupType;
    image?: Reference;
    location?: Reference;
    calendar?: Reference;
    'group-members'?: GroupMember[];
  };
}

export interface GroupType {
  /** One of `groupTypes`, or a name that the church has chosen. */
  name: string;
}

export interface GroupMember {
  /** The id of the membership. */
  id: string;
  /** A value of `GroupRoles`, in upper or lower case. */
  role?: string | null;
  /** "invited" until the person accepts the invitation to the group's conversation. */
  messaging_status?: 'invited' | 'active';
  _embedded?: { 'end-user'?: EndUser; group?: Reference };
}

/** Whether the membership is that of a manager. */
export const isManager = ({ role }: Pick<GroupMember, 'role'>) =>
  role?.toLowerCase() === GroupRoles.Manager;

/** The user's membership in a group, if they manage it. */
export const findManager = (group: Group, userId: string | undefined) =>
  group._embedded?.['group-members']?.find(
    member => isManager(member) && userId && member._embedded?.['end-user']?.id === userId,
  );

export interface EndUser {
  id: string;
  first_name?: string | null;
  last_name?: string | null;
  /** The first one is shown. */
  _embedded?: { profiles?: EndUserProfile[] };
}

export interface EndUserProfile {
  id: string;
  first_name?: string | null;
  last_name?: string | null;
  email?: string;
  phone?: string;
  _embedded?: { photo?: Reference };
}

/** Somebody asks to join a group. */
export interface JoinRequest {
  id: string;
  status: 'pending' | 'approved' | 'denied';
  created_at: string;
  _embedded?: { 'requesting-user'?: EndUser; group?: Reference & { name?: string } };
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
