import { getEnvironment } from '~/kit/environment';

import BaseService from './BaseService';
import { type AddressQuery, buildUrl } from './buildUrl';
import { type ListBody, type ReadOptions, readResource } from './readResource';

/** Everybody whose role isn't "child" counts as an adult, also with no role at all. */
export type HouseholdRole = 'parent' | 'guardian' | 'other' | 'child' | 'unknown';

/** A person of an organisation. */
export interface PeopleProfile {
  id: string;
  org_key?: string;
  first_name?: string | null;
  last_name?: string;
  email?: string | null;
  phone?: string | null;
  /** "unknown" until the household has confirmed it. Null for somebody who has left a household. */
  household_role?: HouseholdRole | null;
  gender?: string;
  /** An ISO timestamp. */
  date_of_birth?: string | null;
  /** "pre-k", "k", "1st", "2nd" and so on. */
  academic_grade?: { name: string } | null;
  allergy_notes?: string | null;
  care_notes?: string | null;
  /** "check_in" for people whom a kiosk has added. */
  created_source?: string;
  created_at?: string;
  _embedded?: {
    /** Write null to take the person out of the household. */
    household?: PeopleHousehold | null;
    /** The person's account. Check-ins name people by its id. */
    'end-user'?: {
      id?: string;
      first_name?: string;
      last_name?: string;
      email?: string;
      phone?: string;
    };
    photo?: { id: string };
    /** Needs the include "address". */
    address?: {
      street?: string;
      street2?: string;
      city?: string;
      state?: string;
      postal_code?: string;
      country?: string;
    };
  };
}

/** A family. Its members and guests need the includes "members" and "guest-profiles". */
export interface PeopleHousehold {
  id: string;
  name?: string;
  org_key?: string;
  created_source?: string;
  _embedded?: {
    members?: PeopleProfile[];
    /** People outside the household whom it may check in and out. */
    'guest-profiles'?: PeopleProfile[];
  };
}

/** Connects somebody outside a household with it. */
export interface HouseholdRelationship {
  id: string;
  /** A "trusted_person" is an adult who may check the household's children in and out. */
  type: 'guest' | 'trusted_person';
  _embedded?: { household?: { id: string }; profile?: { id: string } };
}

type Token = Pick<ReadOptions, 'token'>;

/** The fields of a new record, or of a change. Embedded records need only what is written. */
type Fields<Item> = Partial<Omit<Item, 'id' | '_embedded'>> & {
  _embedded?: Record<string, unknown>;
};

const host = () => getEnvironment().peopleService;

const urlOf = (resource: string, id?: string) => buildUrl({ host: host(), resource, id });

/** The people of an organisation and their households. */
export const PeopleService = {
  GetHouseholds: (options: ReadOptions) =>
    readResource<ListBody<'households', PeopleHousehold>>(
      { host: host(), resource: 'households' },
      options,
    ),

  GetHousehold: ({ id, ...options }: ReadOptions & { id: string }) =>
    readResource<PeopleHousehold>({ host: host(), resource: 'households', id }, options),

  CreateHousehold: ({ token, body }: Token & { body: Fields<PeopleHousehold> }) =>
    BaseService.Post<PeopleHousehold>({ url: urlOf('households'), token, data: body }),

  CreateHouseholdRelationship: ({
    token,
    body,
  }: Token & { body: Omit<HouseholdRelationship, 'id'> }) =>
    BaseService.Post<HouseholdRelationship>({
      url: urlOf('household-relationships'),
      token,
      data: body,
    }),

  DeleteHouseholdRelationship: ({ token, id }: Token & { id: string }) =>
    BaseService.Delete({ url: urlOf('household-relationships', id), token }),

  /** Finds relationships, such as by the filters "type", "profile.id" and "household.id". */
  GetHouseholdRelationship: (options: ReadOptions) =>
    readResource<ListBody<'household-relationships', HouseholdRelationship>>(
      { host: host(), resource: 'household-relationships' },
      options,
    ),

  GetProfile: ({ id, ...options }: ReadOptions & { id: string }) =>
    readResource<PeopleProfile>({ host: host(), resource: 'profiles', id }, options),

  /**
   * Finds people by what somebody has typed. A filter for several fields ("email|phone") has as many
   * values, in the same order, and finds everybody for whom one of them is right.
   */
  GetProfiles({
    filters = [],
    ...options
  }: Omit<ReadOptions, keyof AddressQuery> & {
    filters?: readonly (readonly [key: string, value?: string | number | null])[];
  }) {
    const query = new URLSearchParams(
      filters.flatMap(([key, value]) => (value == null ? [] : [[`filter[${key}]`, String(value)]])),
    ).toString();
    const url = urlOf('profiles') + (query && `?${query}`);
    return BaseService.Get<ListBody<'profiles', PeopleProfile>>({ url, ...options });
  },

  /** Status 409 means that the organisation knows somebody with this e-mail address or number. */
  CreateProfile: ({ token, body }: Token & { body: Fields<PeopleProfile> }) =>
    BaseService.Post<PeopleProfile>({ url: urlOf('profiles'), token, data: body }),

  /** `body` has only the fields to change. */
  UpdateProfile: ({ id, body, token }: Token & { id: string; body: Fields<PeopleProfile> }) =>
    BaseService.Patch<PeopleProfile>({ url: urlOf('profiles', id), token, data: body }),

  /** Finds people by long lists of ids, which wouldn't fit into an address. */
  ProfileQuery({
    token,
    body,
    ...query
  }: Token & AddressQuery & { body: { filters: { field: string; value: string }[] } }) {
    const url = buildUrl({
      ...query,
      host: host(),
      resource: 'profile-query',
      pluralizeResource: false,
    });
    return BaseService.Post<ListBody<'profiles', PeopleProfile>>({ url, token, data: body });
  },
};
