import { getEnvironment } from '~/kit/environment';
import BaseService from '~/service/BaseService';
import { type AddressQuery, buildUrl } from '~/service/buildUrl';
import { getGuestToken } from '~/service/guestToken';

import type { Group, GroupAddress, GroupEvent, GroupLocation } from '../groupRecords';

interface Options {
  /** The user's token. */
  token?: string | null;
  signal?: AbortSignal;
}

type Written<Body> = Options & { body: Body };
type New<Resource extends { id: string }> = Omit<Resource, 'id' | '_embedded'> & {
  _embedded?: Record<string, { id: string }>;
};

const urlOf = (resource: string, query: AddressQuery & { id?: string } = {}) =>
  buildUrl({ host: getEnvironment().groupsHost, resource, ...query });

/** Groups, their meeting places and their events. Requests never reject. */
export const GroupsService = {
  /** Guests can read public groups. */
  async GetGroup({ id, token, signal }: Options & { id: string }) {
    const url = urlOf('group', {
      id,
      includes: ['type', 'group-members.end-user'],
      fields: [['groups', 'member_count']],
    });
    return BaseService.Get<Group>({ url, token: token || (await getGuestToken()), signal });
  },

  /** Changes only the fields in `body`. */
  UpdateGroup: ({ id, token, body }: Written<Partial<Group>> & { id: string }) =>
    BaseService.Patch<Group>({ url: urlOf('group', { id }), token, data: body }),

  async GetGroupEventList({ token, signal, ...query }: Options & AddressQuery) {
    return BaseService.Get<{ _embedded?: { events?: GroupEvent[] } }>({
      url: urlOf('events', query),
      token: token || (await getGuestToken()),
      skipTimestamp: true,
      signal,
    });
  },

  GetGroupLocation: ({ id, token, signal }: Options & { id: string }) =>
    BaseService.Get<GroupLocation>({ url: urlOf('locations', { id }), token, signal }),

  CreateGroupLocation: ({ token, body }: Written<New<GroupLocation>>) =>
    BaseService.Post<GroupLocation>({ url: urlOf('locations'), token, data: body }),

  UpdateGroupLocation: ({ id, token, body }: Written<Partial<GroupLocation>> & { id: string }) =>
    BaseService.Patch<GroupLocation>({ url: urlOf('locations', { id }), token, data: body }),

  DeleteGroupLocation: ({ id, token }: Options & { id: string }) =>
    BaseService.Delete({ url: urlOf('locations', { id }), token }),

  CreateGroupAddress: ({ token, body }: Written<New<GroupAddress>>) =>
    BaseService.Post<GroupAddress>({ url: urlOf('addresses'), token, data: body }),
};
