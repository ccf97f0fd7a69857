/*
 * Holds the rules for becoming a member, directly or through a request. A request starts as
 * pending and is answered once; an approval ends in the same join that open groups use.
 */
import { randomUUID } from 'node:crypto';

import { type GroupChannel, memberOf } from '../chat/groups.ts';
import type { ChatWorld } from '../chat/world.ts';
import { HttpError } from '../http/http-error.ts';
import type { Person } from '../people.ts';
import { groupIdOf } from './channels.ts';
import { chatUserOf, closeInvites } from './people.ts';

/** Somebody asks to join a group: a record in `fixtures/join-requests.json`. */
export interface JoinRequest {
  id: string;
  /** The id of the group. */
  group: string;
  /** The id of the person. */
  user: string;
  status: 'pending' | 'approved' | 'denied';
  created_at: string;
}

/** Adds somebody to a group and to its conversation, also if they have never opened the chat. */
export function join({ data, groups }: ChatWorld, channel: GroupChannel, user: string): void {
  // The chat user is created before the member is added. Invitations are closed last, so they stay
  // open if adding fails. An id without a person is still added, but has no invitations to close.
  const person = data.list<Person>('people').find(({ id }) => id === user);
  if (person) chatUserOf(data, person);
  groups.addMember(channel.id, { user });
  if (person) closeInvites(data, channel, person);
}

export function askToJoin({ data }: ChatWorld, channel: GroupChannel, user: string): JoinRequest {
  const requests = data.list<JoinRequest>('join-requests');
  const group = groupIdOf(channel)!;
  // Open groups are refused here as well as closed ones.
  if (channel.enrollment_type !== 'request_to_join')
    throw new HttpError(403, 'Nobody can ask to join this group.');
  if (memberOf(channel, user)) throw new HttpError(409, 'Already a member.');
  const isOpen = (one: JoinRequest) =>
    one.group === group && one.user === user && one.status === 'pending';
  // Only a pending request blocks a new one, so people can ask again after a denial.
  if (requests.some(isOpen)) throw new HttpError(409, 'There is an open request already.');
  const created_at = new Date().toISOString();
  const request: JoinRequest = { id: randomUUID(), group, user, status: 'pending', created_at };
  requests.push(request);
  return request;
}

export function answerRequest(
  world: ChatWorld,
  channel: GroupChannel,
  request: JoinRequest,
  status: JoinRequest['status'],
): void {
  if (request.status !== 'pending')
    throw new HttpError(409, 'Another manager has answered this request.');
  request.status = status;
  // The person may have joined by another way since asking. The request then counts as approved,
  // without a second join.
  if (status === 'approved' && !memberOf(channel, request.user)) join(world, channel, request.user);
}
