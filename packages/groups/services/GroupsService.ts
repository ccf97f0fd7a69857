/*
 * Turns calls with plain ids and records into HTTP requests to the groups service. Each method
 * builds its URL with urlOf or groupUrl, then hands it to one of two readers or to a writing
 * method of BaseService. The choice of reader decides what happens without a token: `read` falls
 * back to the guest, while `readAsUser` does not. Methods keep no state, so callers such as
 * useJoinRequests and useGroupLocation bring the token and the abort signal with each call.
 */
import { getEnvironment } from '~/kit/environment';
import BaseService, { type GetOptions } from '~/service/BaseService';
import { type Address, buildUrl } from '~/service/buildUrl';
import { readAsGuest } from '~/service/readAsGuest';

import type {
  GroupEvent,
  GroupEventAttendance,
  GroupEventHeadcount,
  RepeatingGroupEvent,
  WrittenAttendance,
} from '../groupEventRecords';
import {
  type Collection,
  type Group,
  type GroupAddress,
  type GroupLocation,
  type GroupMember,
  GroupRoles,
  type GroupType,
  type JoinRequest,
  type Reference,
} from '../groupRecords';
import { groupUrl } from './groupUrl';

/**
 * The signal lets a caller abandon a read. The writing methods pass on only the token.
 */
type Options = Pick<GetOptions, 'token' | 'signal'>;
type WithId = Options & { id: string };
/**
 * What a caller may add to the URL: filters, pages, includes and the like. Host and resource are
 * left out because the method fixes them, and a method that needs an id asks for it separately.
 */
type Query = Options & Omit<Address, 'host' | 'resource' | 'id'>;

/**
 * The body has a field of its own, so that the token can't slip into the data that are sent.
 */
type Written<Body> = Pick<Options, 'token'> & { body: Body };
/** A new record. It refers to others by their ids. */
type New<Resource extends { id: string }> = Omit<Resource, 'id' | '_embedded'> & {
  /**
   * Looser than the embedded records of a read, since a write names the others only by id, as
   * `refer` does.
   */
  _embedded?: Record<string, unknown>;
};
/**
 * The fields lie beside the token here, so the methods for headcounts must take the token out
 * before they send the rest.
 */
type Headcount = Omit<GroupEventHeadcount, 'id'> & Pick<Options, 'token'>;
type NewMember = Pick<Options, 'token'> & { endUserId: string; groupId: string };

/**
 * buildUrl makes the resource plural: 'group-type' gives `group-types`, and 'join-requests' stays
 * as it is. That is why both forms occur below. `query` is spread last, but its type keeps it from
 * replacing host or resource.
 */
const urlOf = (resource: string, query: Omit<Address, 'host' | 'resource'> = {}) =>
  buildUrl({ host: getEnvironment().groupsHost, resource, ...query });

/** Reads what only the owner of the token may see. */
const readAsUser = <Body>(options: GetOptions) =>
  BaseService.Get<Body>({ ...options, skipTimestamp: true });

/** Reads with the user's token, or with the guest's token if there is none. */
const read = <Body>(options: GetOptions) => readAsGuest<Body>({ ...options, skipTimestamp: true });

/**
 * `as const` keeps this a pair; without it the type would widen to string[], which no longer says
 * that there are exactly a name and a value.
 */
const appFilter = (appKey: string) => ['app_key', appKey] as const;

/**
 * Turns the flat ids into the nested form for `_embedded`: g1 and u1 become a group with id g1 and
 * an 'end-user' with id u1. Memberships and join requests share it.
 */
const refer = ({ groupId, endUserId }: NewMember) => ({
  group: { id: groupId },
  'end-user': { id: endUserId },
});

/** Groups, their members, their meeting places and their events. Requests never reject. */
export const GroupsService = {
  // groupUrl fixes the includes and fields, so every caller of this method gets the same shape of
  // group.
  GetGroup: ({ id, ...options }: WithId) => read<Group>({ url: groupUrl(id), ...options }),

  /** Changes only the fields in `body`. */
  UpdateGroup: ({ id, token, body }: Written<Partial<Group>> & { id: string }) =>
    BaseService.Patch<Group>({ url: urlOf('group', { id }), token, data: body }),

  /** The types that the groups of an app have. */
  GetGroupTypes: ({ appKey, signal }: { appKey: string; signal?: AbortSignal }) =>
    read<Collection<'group-types', GroupType>>({
      url: urlOf('group-type', { filters: [appFilter(appKey), ['assigned', true]] }),
      appKey,
      signal,
    }),

  // Goes through readAsUser, so without a token the request carries no Authorization header
  // instead of the guest's. Paging and filters come from the caller: pages [['size', 1]] gives
  // `group-members?page[size]=1`.
  GetGroupMembers: ({ token, signal, ...query }: Query) =>
    readAsUser<Collection<'group-members', GroupMember>>({
      url: urlOf('group-member', query),
      headers: { 'Collection-Total': 'include' },
      token,
      signal,
    }),

  /** The answer is 409 if the person is a member already. */
  CreateGroupMember: ({ token, ...ids }: NewMember) =>
    BaseService.Post<GroupMember>({
      url: urlOf('group-member'),
      token,
      data: { role: GroupRoles.Member, _embedded: refer(ids) },
    }),

  /** The open requests to join a group that the user manages. The newest comes first. */
  GetJoinRequests: ({ appKey, ...options }: Options & { appKey: string }) =>
    readAsUser<Collection<'join-requests', JoinRequest>>({
      url: urlOf('join-requests', {
        filters: [appFilter(appKey), ['role', 'manager'], ['status', 'pending']],
        sorts: ['-created_at'],
      }),
      headers: { 'Collection-Total': 'include' },
      appKey,
      ...options,
    }),

  /** The user's own requests to join one group. The latest comes last. */
  GetJoinRequest: ({
    appKey,
    groupId,
    ...options
  }: Options & { appKey: string; groupId: string }) =>
    readAsUser<Collection<'join-requests', JoinRequest>>({
      url: urlOf('join-requests', { filters: [appFilter(appKey), ['group.id', groupId]] }),
      appKey,
      ...options,
    }),

  // Sends only the two references. Unlike CreateGroupMember it names no role, and it sets no
  // status either.
  CreateJoinRequest: ({ token, ...ids }: NewMember) =>
    BaseService.Post<JoinRequest>({
      url: urlOf('join-requests'),
      token,
      data: { _embedded: refer(ids) },
    }),

  // The id goes into the path and the status alone into the body: approving 42 sends `{ status:
  // 'approved' }` to `join-requests/42`. The type admits no way back to pending.
  UpdateJoinRequest: ({
    id,
    status,
    token,
  }: Pick<WithId, 'id' | 'token'> & { status: 'approved' | 'denied' }) =>
    BaseService.Patch<JoinRequest>({ url: urlOf('join-request', { id }), token, data: { status } }),

  // A guest can ask for this too, so useGroupLocation needn't check for a token first.
  GetGroupLocation: ({ id, ...options }: WithId) =>
    read<GroupLocation>({ url: urlOf('locations', { id }), ...options }),

  /** The meeting places of all public groups. */
  GetGroupLocations: ({ appKey, signal }: { appKey: string; signal?: AbortSignal }) =>
    read<Collection<'locations', GroupLocation>>({
      url: urlOf('locations', {
        filters: [appFilter(appKey), ['group.public', true]],
        pages: [['size', 100]],
      }),
      signal,
    }),

  CreateGroupLocation: ({ token, body }: Written<New<GroupLocation>>) =>
    BaseService.Post<GroupLocation>({ url: urlOf('locations'), token, data: body }),

  // Partial, so the body may hold just the fields that change; the id in the path says which place
  // is meant.
  UpdateGroupLocation: ({ id, token, body }: Written<Partial<GroupLocation>> & { id: string }) =>
    BaseService.Patch<GroupLocation>({ url: urlOf('locations', { id }), token, data: body }),

  DeleteGroupLocation: ({ id, token }: WithId) =>
    BaseService.Delete({ url: urlOf('locations', { id }), token }),

  CreateGroupAddress: ({ token, body }: Written<New<GroupAddress>>) =>
    BaseService.Post<GroupAddress>({ url: urlOf('addresses'), token, data: body }),

  // The list falls back to the guest's token, but GetGroupEvent, which reads one event, doesn't. A
  // caller that opens an event from this list therefore needs the user's token for the second
  // step.
  GetGroupEventList: ({ token, signal, ...query }: Query) =>
    read<Collection<'events', GroupEvent>>({ url: urlOf('events', query), token, signal }),

  GetGroupEvent: ({ id, token, signal, ...query }: Query & { id: string }) =>
    readAsUser<GroupEvent>({ url: urlOf('events', { id, ...query }), token, signal }),

  // The answer may be a single or a repeating event, so a caller must find out which before it
  // uses fields that only one of them has.
  CreateGroupEvent: ({ token, body }: Written<New<GroupEvent>>) =>
    BaseService.Post<GroupEvent | RepeatingGroupEvent>({ url: urlOf('events'), token, data: body }),

  UpdateGroupEvent: ({ id, token, body }: Written<Partial<New<GroupEvent>>> & { id: string }) =>
    BaseService.Patch<GroupEvent>({ url: urlOf('events', { id }), token, data: body }),

  DeleteGroupEvent: ({ id, token }: WithId) =>
    BaseService.Delete({ url: urlOf('events', { id }), token }),

  // Reads the published events of one calendar from `events`, not the record under
  // `repeating-events` that GetRepeatingGroupEvent reads. The app and the calendar serve as
  // filters.
  GetRepeatingGroupEventList: ({
    appKey,
    calendarId,
    ...options
  }: Options & { appKey: string; calendarId: string }) =>
    read<Collection<'events', GroupEvent>>({
      url: urlOf('events', {
        filters: [appFilter(appKey), ['calendar.id', calendarId], ['status', 'published']],
      }),
      ...options,
    }),

  GetRepeatingGroupEvent: ({ id, token, signal, ...query }: Query & { id: string }) =>
    readAsUser<RepeatingGroupEvent>({
      url: urlOf('repeating-events', { id, ...query }),
      token,
      signal,
    }),

  CreateRepeatingGroupEvent: ({ token, body }: Written<New<RepeatingGroupEvent>>) =>
    BaseService.Post<RepeatingGroupEvent>({ url: urlOf('repeating-events'), token, data: body }),

  // Writes to `repeating-events`, so it needs the id of the repeating event. The id of a single
  // event belongs to UpdateGroupEvent.
  UpdateRepeatingGroupEvent: ({
    id,
    token,
    body,
  }: Written<Partial<New<RepeatingGroupEvent>>> & { id: string }) =>
    BaseService.Patch<RepeatingGroupEvent>({
      url: urlOf('repeating-events', { id }),
      token,
      data: body,
    }),

  // Takes the id of the repeating event; DeleteGroupEvent is the one for an id under `events`.
  DeleteRepeatingGroupEvent: ({ id, token }: WithId) =>
    BaseService.Delete({ url: urlOf('repeating-events', { id }), token }),

  // The filter picks the event: [['event.id', 'e1']] becomes `filter[event.id]=e1`. Without
  // filters the URL doesn't narrow the attendances at all.
  GetGroupEventAttendances: ({ token, signal, ...query }: Query) =>
    read<Collection<'attendances', GroupEventAttendance>>({
      url: urlOf('attendances', query),
      token,
      signal,
    }),

  // One request carries many attendances, and the array itself is the body. pluralizeResource is
  // off because the path must stay `attendances-multiple`, whose last word is not a noun to make
  // plural.
  CreateGroupEventAttendances: ({
    attendances,
    token,
  }: Pick<Options, 'token'> & { attendances: WrittenAttendance[] }) =>
    BaseService.Post({
      url: urlOf('attendances-multiple', { pluralizeResource: false }),
      token,
      data: attendances,
    }),

  GetGroupHeadCounts: ({ token, signal, ...query }: Query) =>
    read<Collection<'headcounts', GroupEventHeadcount>>({
      url: urlOf('headcounts', query),
      token,
      signal,
    }),

  // Everything except the token is the body, `app_key` included.
  CreateGroupEventHeadCounts: ({ token, ...headcount }: Headcount) =>
    BaseService.Post<GroupEventHeadcount>({ url: urlOf('headcounts'), token, data: headcount }),

  // Takes out the id as well, since it belongs in the path: h1 with a count of 12 sends `app_key`
  // and `count` to `headcounts/h1`.
  UpdateGroupEventsHeadCounts: ({ id, token, ...headcount }: Headcount & Reference) =>
    BaseService.Patch<GroupEventHeadcount>({
      url: urlOf('headcounts', { id }),
      token,
      data: headcount,
    }),
};
