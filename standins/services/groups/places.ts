/*
 * Keeps the places where groups meet and the addresses they refer to. An address is entered first,
 * by any signed-in user, and a place then points to it by id. Changing a place takes a manager of
 * the group that owns it, which ownerOf finds from the place or, failing that, from its address.
 */
import { randomUUID } from 'node:crypto';

import type { Fixtures } from '../fixtures.ts';
import { listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { channelOf, groupIdOf, managedChannel } from './channels.ts';

/** A meeting place: a record in `fixtures/group-locations.json`. */
export interface GroupLocation {
  id: string;
  /** The id of the group that meets there. A place of a single event has none. */
  group?: string;
  /** The id of a record in `fixtures/group-addresses.json`. */
  address: string;
  title: string;
  subtitle: string;
}

/**
 * The manager's id is that of a membership, such as "early-walkers-ann-lee", not that of a person.
 */
interface Address {
  id: string;
  /** The membership of the manager who entered it. */
  _embedded?: { manager?: { id: string } };
}

/** Where groups meet. */
export const places: Service = {
  token: 'optional',
  routes: {
    'GET /groups/v1/locations': request => {
      const locations = request.data.list<GroupLocation>('group-locations').map(location => {
        const channel = location.group && channelOf(request, location.group);
        const resource = locationResource(request.data, location);
        // A place without a group is listed without an app_key.
        if (!channel) return resource;
        // Replaces the embedded group from locationResource, which has no more than the id.
        const group = { id: location.group, public: Boolean(channel.is_public) };
        return {
          ...resource,
          app_key: channel.app_key,
          _embedded: { ...resource._embedded, group },
        };
      });
      return listResponse('locations', locations, request.query, 'address,group');
    },

    'GET /groups/v1/locations/:id': ({ data, params }) => ({
      body: locationResource(data, data.find('group-locations', params.id)),
    }),

    'POST /groups/v1/locations': request => {
      const { title, subtitle, _embedded } = readRecord(request.body);
      const { group, address } = _embedded as { group?: { id: string }; address: { id: string } };
      const location = {
        id: randomUUID(),
        group: group?.id,
        address: address.id,
        title: String(title ?? ''),
        subtitle: String(subtitle),
      };
      // The record is made first because ownerOf reads its group and address, but it is stored
      // only after this check.
      managedChannel(request, ownerOf(request, location));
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
      // Relies on managedLocation returning the very object in the list. With a copy, indexOf
      // would give -1 and splice would remove the last place. The check runs before anything is
      // removed.
      locations.splice(locations.indexOf(managedLocation(request)), 1);
      return { status: 204 };
    },

    'POST /groups/v1/addresses': ({ data, caller, body }) => {
      if (!caller?.sub) throw new HttpError(403, 'Only a signed-in user can do this.');
      // The new id comes last, so it wins over an id in the body.
      const address = { ...readRecord(body), id: randomUUID() };
      data.list('group-addresses').push(address);
      return { status: 201, body: address };
    },
  },
};

function managedLocation(request: ServiceRequest): GroupLocation {
  const location = request.data.find<GroupLocation>('group-locations', request.params.id);
  managedChannel(request, ownerOf(request, location));
  return location;
}

/** The group of a place. That of a single event is known by the manager who entered the address. */
function ownerOf({ data, chat }: ServiceRequest, { group, address }: GroupLocation): string {
  const { _embedded } = data.find<Address>('group-addresses', address);
  const manager = _embedded?.manager?.id ?? '';
  // Pairs each membership id with its group. The id can't simply be split, as both halves may
  // contain hyphens: "early-walkers-ann-lee" is looked up whole and gives "early-walkers".
  const groups = chat.groups.channels.flatMap(channel =>
    channel.members.map(({ user }) => [`${groupIdOf(channel)}-${user}`, groupIdOf(channel)]),
  );
  // The place's own group goes first. If neither it nor the manager's membership is known, the
  // result is an empty string.
  return group ?? new Map(groups as [string, string][]).get(manager) ?? '';
}

/**
 * Moves the ids of the group and the address from the top level to _embedded, with the address as
 * its full record.
 */
export const locationResource = (
  data: Fixtures,
  { group, address, ...location }: GroupLocation,
) => ({
  ...location,
  type: ['group'],
  _embedded: {
    group: group && { id: group },
    address: data.find('group-addresses', address),
  },
});
