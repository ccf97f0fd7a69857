/*
 * Serves groups with their events, meeting places and addresses. What a group is comes from two
 * places: its chat channel, found through `groupIdOf`, and a record of details, which
 * `groupResource` joins into one answer. Changes to a group or a new place pass `managedChannel`
 * first, which throws before anything is written. The handlers write by changing the lists and
 * records that `data` hands out, so these have to be the stored objects and not copies.
 */
import { randomUUID } from 'node:crypto';

import { type GroupChannel, memberOf, urlPrefix } from './chat/groups.ts';
import type { ChatUser } from './chat/world.ts';
import type { Fixtures } from './fixtures.ts';
import { embedOnly, listResponse, type Resource } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from './http/service.ts';
import { imageResource } from './images/resource.ts';

/** What a group has beyond its chat channel: a record in `fixtures/groups.json`. */
interface GroupDetails {
  id: string;
  /** "activity", "community", "small_group", "team", or another name. */
  type?: string;
  frequency?: string | null;
  day_of_week?: string | null;
  /** Hours and minutes as one number: 930 is half past nine. */
  time_of_day?: number | null;
  timezone?: string;
}

/** A meeting place: a record in `fixtures/group-locations.json`. */
interface GroupLocation {
  id: string;
  /** The id of the group that meets there. */
  group?: string;
  /** The id of a record in `fixtures/group-addresses.json`. */
  address: string;
  title: string;
  subtitle: string;
}

/** A record in `fixtures/group-events.json`. */
interface GroupEvent {
  id: string;
  /** The id of the group. */
  group: string;
  title: string;
  start_at: string;
  end_at: string;
  timezone: string;
  /** The id of an image. */
  image?: string;
}

/** The group of a chat channel. Every group channel has one, from its creation. */
export const groupIdOf = ({ id, custom_type, resource_uuid }: GroupChannel) =>
  custom_type === 'group' ? (resource_uuid ?? id.replace(urlPrefix, '')) : undefined;

/**
 * The platform's groups. A group and its chat channel share their name, members, cover and settings, so
 * these are read from the channel and written to it.
 */
export const groups: Service = {
  token: 'optional',
  routes: {
    'GET /groups/v1/groups/:id': request => ({
      body: embedOnly(
        groupResource(request, request.params.id),
        `calendar,image,location,${request.query.get('include') ?? ''}`,
      ),
    }),

    'PATCH /groups/v1/groups/:id': request => {
      const { data, chat, params, body } = request;
      const channel = managedChannel(request, params.id);
      // Splits the body by owner: the two named fields go to the channel, the rest to the record
      // of details.
      const { public: isPublic, enrollment_type, ...details } = readRecord(body);
      // Compares with undefined because `false` is a real change. A body of `{ public: false }`
      // passes just `{ is_public: false }` on, and `enrollment_type` stays as it was.
      if (isPublic !== undefined || enrollment_type !== undefined) {
        chat.groups.change(channel.id, {
          ...(isPublic !== undefined && { is_public: Boolean(isPublic) }),
          ...(enrollment_type !== undefined && { enrollment_type: String(enrollment_type) }),
        });
      }
      // Fields that the body leaves out keep their value, while a null that was sent is stored as
      // null.
      Object.assign(detailsOf(data, params.id), details);
      return { body: embedOnly(groupResource(request, params.id), 'calendar,image,location,type') };
    },

    'GET /groups/v1/events': ({ data, chat, query }) => {
      const events = data.list<GroupEvent>('group-events').map(event => {
        // A plain `find` instead of `channelOf`, which would throw: an event whose group has no
        // channel stays in the list, without a group name.
        const channel = chat.groups.channels.find(one => groupIdOf(one) === event.group);
        return eventResource(data, event, channel?.name);
      });
      return listResponse('events', events, query, 'calendar,group,images');
    },

    'GET /groups/v1/locations/:id': ({ data, params }) => ({
      body: locationResource(data, data.find('group-locations', params.id)),
    }),

    'POST /groups/v1/locations': request => {
      const { title, subtitle, _embedded } = readRecord(request.body);
      const { group, address } = _embedded as Record<'group' | 'address', { id: string }>;
      // Has to come before the push, so that a 403 or 404 leaves the list of locations unchanged.
      managedChannel(request, group.id);
      const location = {
        id: randomUUID(),
        group: group.id,
        address: address.id,
        title: String(title),
        subtitle: String(subtitle),
      };
      request.data.list<GroupLocation>('group-locations').push(location);
      return { status: 201, body: locationResource(request.data, location) };
    },

    'PATCH /groups/v1/locations/:id': request => {
      const location = managedLocation(request);
      location.title = String(readRecord(request.body).title);
      return { body: locationResource(request.data, location) };
    },

    'DELETE /groups/v1/locations/:id': request => {
      const locations = request.data.list<GroupLocation>('group-locations');
      // `indexOf` compares by identity, so `managedLocation` must return the very object in the
      // list. With a copy, the index would be -1 and `splice` would remove the last location
      // instead. A refused caller makes the argument throw before `splice` runs.
      locations.splice(locations.indexOf(managedLocation(request)), 1);
      return { status: 204 };
    },

    'POST /groups/v1/addresses': ({ data, caller, body }) => {
      if (!caller?.sub) throw new HttpError(403, 'Only a signed-in user can do this.');
      // The new id comes after the spread, so it replaces an id that the body may hold.
      const address = { ...readRecord(body), id: randomUUID() };
      data.list('group-addresses').push(address);
      return { status: 201, body: address };
    },
  },
};

/**
 * Finds the details of a group, or adds an empty record for a group that has just a channel. Even
 * a read can therefore make the list longer. Callers look up the channel first, so an unknown id
 * ends in a 404 and leaves no record behind.
 */
function detailsOf(data: Fixtures, id: string): GroupDetails {
  const all = data.list<GroupDetails>('groups');
  const known = all.find(group => group.id === id);
  if (known) return known;
  const added = { id };
  all.push(added);
  return added;
}

/**
 * Compares through `groupIdOf`, which gives undefined for channels of another type, so these never
 * match.
 */
function channelOf({ chat }: ServiceRequest, id: string): GroupChannel {
  const channel = chat.groups.channels.find(one => groupIdOf(one) === id);
  if (!channel) throw new HttpError(404, `There is no group "${id}".`);
  return channel;
}

/** The channel of a group, if the user manages it. */
function managedChannel(request: ServiceRequest, id: string): GroupChannel {
  const channel = channelOf(request, id);
  // Somebody outside the group has no role and gets the same 403 as an ordinary member. A group
  // that doesn't exist has already ended in a 404.
  if (memberOf(channel, request.caller?.sub ?? '')?.role !== 'operator')
    throw new HttpError(403, 'Only the managers of the group can do this.');
  return channel;
}

/**
 * Looks up the location that the path names, and throws before any change if it belongs to a group
 * that the caller doesn't manage. The result is edited in place by the PATCH handler.
 */
function managedLocation(request: ServiceRequest): GroupLocation {
  const location = request.data.find<GroupLocation>('group-locations', request.params.id);
  if (location.group) managedChannel(request, location.group);
  return location;
}

function groupResource(request: ServiceRequest, id: string): Resource {
  const { data } = request;
  const channel = channelOf(request, id);
  // `type` is taken out because the answer has it as an embedded object with a name, not as a
  // plain field.
  const { type, ...details } = detailsOf(data, id);
  // If a group has several locations, the first in the list counts.
  const location = data.list<GroupLocation>('group-locations').find(({ group }) => group === id);
  // The cover is either a URL with the image id in its query or the id itself:
  // `/picture?size=2&id=abc` gives `abc`, and a plain `abc` stays as it is.
  const cover = channel.cover && (/[?&]id=([^&]+)/.exec(channel.cover)?.[1] ?? channel.cover);
  // The details are spread first, so where names collide the values of the channel win.
  return {
    ...details,
    name: channel.name,
    description: channel.description ?? '',
    public: Boolean(channel.is_public),
    enrollment_type: channel.enrollment_type ?? 'closed',
    member_count: channel.members.length,
    _embedded: {
      calendar: { id: calendarOf(id) },
      image: cover ? { id: cover } : undefined,
      location: location && { id: location.id },
      type: type ? { name: type } : undefined,
      'group-members': channel.members.map(({ user, role }) => {
        const { nickname } = data.find<ChatUser>('chat-users', user);
        // The first word is the first name and the rest the last name: "Anna Maria Lopez" becomes
        // "Anna" and "Maria Lopez". A nickname of one word gives an empty last name.
        const [first_name, ...last_name] = nickname.split(' ');
        return {
          id: `${id}-${user}`,
          role: role === 'operator' ? 'manager' : 'member',
          messaging_status: 'active',
          _embedded: { 'end-user': { id: user, first_name, last_name: last_name.join(' ') } },
        };
      }),
    },
  } as Resource;
}

/**
 * Groups and events both derive the calendar id here, which is what links an event to the calendar
 * of its group.
 */
const calendarOf = (group: string) => `calendar-${group}`;

function eventResource(data: Fixtures, { group, image, ...event }: GroupEvent, name?: string) {
  return {
    ...event,
    app_key: 'CHURCH',
    status: 'published',
    all_day: false,
    _embedded: {
      calendar: { id: calendarOf(group) },
      group: { id: group, name },
      images: image ? [imageResource(data, image, 'square')] : [],
    },
  };
}

/**
 * Replaces the two ids by embedded objects: the group as a bare id, the address as its whole
 * record. A location without a group has no embedded group.
 */
const locationResource = (data: Fixtures, { group, address, ...location }: GroupLocation) => ({
  ...location,
  type: ['group'],
  _embedded: {
    group: group && { id: group },
    address: data.find('group-addresses', address),
  },
});
