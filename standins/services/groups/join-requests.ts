/*
 * Lets people ask to join a group, list requests and, as managers, answer them. The routes settle
 * who is calling and what they may see or do, then leave the rules and the changes to askToJoin
 * and answerRequest. Every answer is built by joinRequestResource from the stored record.
 */
import { listResponse, totalIfRequested } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { channelOf, isManager, managedChannel } from './channels.ts';
import { answerRequest, askToJoin, type JoinRequest } from './joining.ts';
import { endUserResource } from './people.ts';

const embedded = 'group,requesting-user.profiles.photo';

/** Requests to join a group. People see their own, and those to the groups that they manage. */
export const joinRequests: Service = {
  token: 'required',
  routes: {
    'GET /groups/v1/join-requests': request => {
      const { id } = findCaller(request.data, request.caller);
      // A copy, because the role is removed below and the request's own query should stay as it
      // was.
      const query = new URLSearchParams(request.query);
      const isForManagers = query.get('filter[role]') === 'manager';
      // The role chooses whose requests are visible and is no field of a request. The other
      // filters, such as the status, are left to listResponse.
      query.delete('filter[role]');
      const visible = request.data
        .list<JoinRequest>('join-requests')
        .filter(one =>
          isForManagers ? isManager(channelOf(request, one.group), id) : one.user === id,
        );
      const resources = visible.map(one => joinRequestResource(request, one));
      const response = listResponse('join-requests', resources, query, embedded);
      return totalIfRequested(response, request.headers);
    },

    'POST /groups/v1/join-requests': request => {
      const { id } = findCaller(request.data, request.caller);
      const { group, 'end-user': user } = readRecord(request.body)._embedded as Record<
        string,
        { id: string }
      >;
      if (user.id !== id) throw new HttpError(403, 'People ask only for themselves.');
      const added = askToJoin(request.chat, channelOf(request, group.id), id);
      return { status: 201, body: joinRequestResource(request, added) };
    },

    'PATCH /groups/v1/join-requests/:id': request => {
      const found = request.data.find<JoinRequest>('join-requests', request.params.id);
      const { status } = readRecord(request.body);
      // Also refuses "pending", which the type allows: answerRequest stores whatever status it is
      // given.
      if (status !== 'approved' && status !== 'denied')
        throw new HttpError(400, 'The status must be "approved" or "denied".');
      // managedChannel is evaluated first, so somebody who isn't a manager is refused before the
      // request changes. The record is changed in place, and the body below shows the new status.
      answerRequest(request.chat, managedChannel(request, found.group), found, status);
      return { body: joinRequestResource(request, found) };
    },
  },
};

/**
 * Contact details are always included, unlike in the list of members, so a manager can reach the
 * person who asks.
 */
function joinRequestResource(request: ServiceRequest, { group, user, ...fields }: JoinRequest) {
  const { app_key, name } = channelOf(request, group);
  return {
    ...fields,
    app_key,
    _embedded: {
      group: { id: group, name },
      'requesting-user': endUserResource(request.data, user, { hasContact: true }),
    },
  };
}
