/*
 * Serves groups, their types and their members by merging each chat channel with a details record
 * and the group's place. Reads build a complete resource first, and embedOnly or listResponse then
 * gets the paths to embed. Writes go to the channel or the details record, and the answer is built
 * afresh from both, so it shows the new state. Members are never stored here: they are derived
 * from the channel and its open invitations on each request.
 */
import { memberOf } from '../chat/groups.ts';
import type { Fixtures } from '../fixtures.ts';
import { embedOnly, listResponse, type Resource, totalIfRequested } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { channelOf, groupIdOf, managedChannel } from './channels.ts';
import { calendarOf } from './events.ts';
import { join } from './joining.ts';
import { endUserResource, invitedPeople } from './people.ts';
import type { GroupLocation } from './places.ts';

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

/** Members come with their profiles, whether or not the request asks for them. */
const withProfiles = (include: string | null) =>
  (include ?? '').replace('group-members.end-user', 'group-members.end-user.profiles.photo');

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
        `calendar,image,location,${withProfiles(request.query.get('include'))}`,
      ),
    }),

    'PATCH /groups/v1/groups/:id': request => {
      const { data, chat, params, body } = request;
      // Comes before the first write, so a refused caller leaves both the channel and the details
      // untouched.
      const channel = managedChannel(request, params.id);
      // Splits the body by where a field is kept. With { public: false, frequency: null }, the
      // channel gets is_public false and the details record gets frequency null.
      const { public: isPublic, enrollment_type, ...details } = readRecord(body);
      // Compares with undefined because false is a value to write. A field that was not sent must
      // not reach the channel, or it would overwrite the present setting.
      if (isPublic !== undefined || enrollment_type !== undefined) {
        chat.groups.change(channel.id, {
          ...(isPublic !== undefined && { is_public: Boolean(isPublic) }),
          ...(enrollment_type !== undefined && { enrollment_type: String(enrollment_type) }),
        });
      }
      Object.assign(detailsOf(data, params.id), details);
      return { body: embedOnly(groupResource(request, params.id), 'calendar,image,location,type') };
    },

    'GET /groups/v1/group-types': ({ data, chat, query }) => {
      // Keyed by id, so two groups of one app with the type "team" give a single entry.
      const types = new Map<string, Resource>();
      for (const channel of chat.groups.channels) {
        const { app_key } = channel;
        const id = groupIdOf(channel);
        const { type: name } = data.list<GroupDetails>('groups').find(one => one.id === id) ?? {};
        const type = { id: `${app_key}-${name}`, app_key, name, assigned: true };
        // A channel without a details record or type has no name here, and the id made from it
        // above is thrown away.
        if (name) types.set(type.id, type as Resource);
      }
      return listResponse('group-types', [...types.values()], query);
    },

    'GET /groups/v1/group-members': request => {
      const { data, chat, query, headers, caller } = request;
      findCaller(data, caller);
      const wanted = query.get('filter[group.id]');
      // Without the filter, the members of all groups are listed. Channels that have no group id
      // are left out.
      const members = chat.groups.channels.flatMap(channel => {
        const id = groupIdOf(channel);
        return id && (!wanted || id === wanted) ? membersOf(request, id) : [];
      });
      // Requests may say "image", but the profiles built by endUserResource embed their picture as
      // "photo".
      const include = query.get('include')?.replace('profiles.image', 'profiles.photo');
      return totalIfRequested(listResponse('group-members', members, query, include), headers);
    },

    'POST /groups/v1/group-members': request => {
      const { id } = findCaller(request.data, request.caller);
      const { group, 'end-user': user } = readRecord(request.body)._embedded as Record<
        string,
        { id: string }
      >;
      const channel = channelOf(request, group.id);
      if (user.id !== id) throw new HttpError(403, 'People join only for themselves.');
      // Members pass this check even if the group is closed, so that joining again is answered by
      // join and not with a misleading 403.
      if (!memberOf(channel, id) && channel.enrollment_type !== 'open')
        throw new HttpError(403, 'This group is not open to everybody.');
      join(request.chat, channel, id);
      // Has to follow join: the list is built from the channel, which has the new member only now.
      // That is also why the result can't be undefined.
      const membership = membersOf(request, group.id).find(one => one.id === `${group.id}-${id}`)!;
      return { status: 201, body: embedOnly(membership, 'end-user.profiles.photo') };
    },
  },
};

/**
 * Returns the stored record itself, so changes to it last. A group without a record gets an empty
 * one, even when it is only read.
 */
function detailsOf(data: Fixtures, id: string): GroupDetails {
  const all = data.list<GroupDetails>('groups');
  const known = all.find(group => group.id === id);
  if (known) return known;
  const added = { id };
  all.push(added);
  return added;
}

export function groupResource(request: ServiceRequest, id: string): Resource {
  const { data } = request;
  const channel = channelOf(request, id);
  const { type, ...details } = detailsOf(data, id);
  // Only the first place of a group is embedded, even if it has several.
  const location = data.list<GroupLocation>('group-locations').find(({ group }) => group === id);
  // A cover address ending in "?w=9&id=abc" gives the image id "abc". One without such a parameter
  // serves as the id itself.
  const cover = channel.cover && (/[?&]id=([^&]+)/.exec(channel.cover)?.[1] ?? channel.cover);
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
      'group-members': membersOf(request, id),
    },
  } as Resource;
}

/** The members, and those who are invited. Only their own profile says how to reach them. */
function membersOf(request: ServiceRequest, group: string) {
  const { data, caller } = request;
  const channel = channelOf(request, group);
  // The id is the group and the user joined by a hyphen. ownerOf in places.ts builds the same form
  // to find a group by a membership, so change both together.
  const membership = (user: string, role: string, messaging_status: string) => ({
    id: `${group}-${user}`,
    role,
    messaging_status,
    _embedded: {
      group: { id: group },
      'end-user': endUserResource(data, user, { hasContact: user === caller?.sub }),
    },
  });
  // Nobody appears twice, since invitedPeople leaves out members. The invited are not part of
  // member_count, which counts the channel's members alone.
  return [
    ...channel.members.map(({ user, role }) =>
      membership(user, role === 'operator' ? 'manager' : 'member', 'active'),
    ),
    ...invitedPeople(data, channel).map(({ id }) => membership(id, 'member', 'invited')),
  ];
}
