/*
 * Lets clients list, create, change and delete group channels, manage their members, and send and
 * accept invitations. The channels themselves are kept by `chat.groups`, and the routes translate
 * between its fields and those of the API. Changing a channel or somebody's role needs an
 * operator, while adding a member or sending an invitation needs membership; the checks run before
 * the change and throw a 403. Accepting an invitation is the way in for a person who isn't a
 * member yet.
 */
import { randomUUID } from 'node:crypto';

import { groupIdOf } from '../groups/channels.ts';
import { join } from '../groups/joining.ts';
import { listResponse, type Resource } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { type GroupChannel, type Invite, memberOf } from './groups.ts';

/** What the platform's own chat service does with group channels, their members and invitations. */
export const channels: Service = {
  token: 'required',
  routes: {
    'GET /chat/v1/channels': ({ query, chat }) =>
      listResponse('channels', chat.groups.channels.map(channelResource), query),

    'GET /chat/v1/channels/:id': ({ params, caller, chat }) => ({
      body: channelResource(chat.groups.channelFor(params.id, caller?.sub ?? '')),
    }),

    'POST /chat/v1/channels': ({ body, chat }) => {
      const fields = readRecord(body);
      // Anything but an array counts as an empty list, so a request may leave out `operators` or
      // `members`.
      const idsOf = (users: unknown) =>
        (Array.isArray(users) ? users : []).map(({ user_id }) => String(user_id));
      const operators = idsOf(fields.operators);
      // The set keeps one entry for a user who is in both lists. Operators "a" and members "a",
      // "b" give "a", "b", and "a" still becomes an operator below.
      const members = [...new Set([...operators, ...idsOf(fields.members)])];
      // Any other type is stored as "group". The users of a direct channel are passed on without a
      // role, even those listed as operators, so that neither of them manages the other.
      const isDirect = fields.custom_type === 'direct';
      const channel = chat.groups.create({
        app_key: String(fields.app_key),
        custom_type: isDirect ? 'direct' : 'group',
        name: String(fields.name),
        is_public: Boolean(fields.is_public),
        members: members.map(user => ({
          user,
          ...(!isDirect && operators.includes(user) && { role: 'operator' as const }),
        })),
      });
      return { status: 201, body: channelResource(channel) };
    },

    'PATCH /chat/v1/channels/:id': request => {
      checkIsOperator(request, request.params.id);
      const { cover_url: cover, ...fields } = readRecord(request.body);
      // The API says `cover_url` where the channel has `cover`. The key is added only if the
      // request has it, so a change of the name alone doesn't carry an undefined cover.
      const changes = { ...fields, ...(cover !== undefined && { cover: String(cover) }) };
      return { body: channelResource(request.chat.groups.change(request.params.id, changes)) };
    },

    'DELETE /chat/v1/channels/:id': request => {
      checkIsOperator(request, request.params.id);
      request.chat.groups.delete(request.params.id);
      return { status: 204 };
    },

    'GET /chat/v1/channel-members': ({ query, caller, chat }) => {
      const id = query.get('filter[channel_id]') ?? '';
      const channel = chat.groups.channelFor(id, caller?.sub ?? '');
      // A member without a stored role is shown as "member". `checkIsOperator` treats a missing
      // role the same way.
      const members = channel.members.map(({ user, role = 'member' }) => {
        const { nickname, profileUrl } = chat.groups.userResource(user);
        return {
          id: `${channel.id}_${user}`,
          app_key: channel.app_key,
          channel_id: channel.id,
          nickname,
          profile_url: profileUrl,
          is_online: chat.isConnected(user),
          user_id: user,
          role,
          _embedded: { 'chat-user': { id: user, profile_url: profileUrl } },
        };
      });
      return listResponse('channel-members', members, withAll(query), 'chat-user');
    },

    'POST /chat/v1/channel-members': request => {
      const { user_id, role, _embedded } = readRecord(request.body);
      // The channel's id comes from the embedded channel, not from a field beside `user_id`.
      const { id } = (_embedded as { channel: { id: string } }).channel;
      checkIsMember(request, id);
      const user = String(user_id);
      // A role other than "operator" is stored as "member", so no unknown role gets into the
      // channel.
      request.chat.groups.addMember(id, { user, role: role === 'operator' ? role : 'member' });
      return { status: 201, body: { id: `${id}_${user}`, user_id: user, role } };
    },

    'PATCH /chat/v1/channel-members/:id': request => {
      // The membership is looked up first, because its id has to be taken apart before the channel
      // is known. An unknown member therefore gives a 404, even to a caller who isn't an operator.
      const { channel, user } = membershipOf(request);
      checkIsOperator(request, channel.id);
      const role = readRecord(request.body).role === 'operator' ? 'operator' : 'member';
      request.chat.groups.changeMember(channel.id, user, { role });
      // The event follows the change, so a client that reads the channel in response finds the new
      // role.
      request.chat.groups.announce(channel, { event: 'onChannelChanged' });
      return { body: { id: request.params.id, user_id: user, role } };
    },

    'DELETE /chat/v1/channel-members/:id': request => {
      const { channel, user } = membershipOf(request);
      // Members can leave by themselves. Removing somebody else takes an operator.
      if (user !== request.caller?.sub) checkIsOperator(request, channel.id);
      request.chat.groups.removeMember(channel.id, user);
      return { status: 204 };
    },

    'POST /chat/v1/channel-owners/:id': request => {
      // Here the id in the path is the channel's, and the new owner is in the body. The role of
      // the caller isn't touched, so a channel can have several operators.
      const { id } = request.params;
      checkIsOperator(request, id);
      const user = String(readRecord(request.body).chat_user_id);
      request.chat.groups.changeMember(id, user, { role: 'operator' });
      request.chat.groups.announce(request.chat.groups.find(id), { event: 'onChannelChanged' });
      return { status: 201, body: { id, chat_user_id: user } };
    },

    'GET /chat/v1/channel-invites': ({ query, data }) =>
      listResponse(
        'channel-invites',
        data.list<Invite & Resource>('channel-invites'),
        withAll(query),
      ),

    'POST /chat/v1/channel-invites': request => {
      const fields = readRecord(request.body) as Partial<Invite>;
      const invites = request.data.list<Invite>('channel-invites');
      checkIsMember(request, String(fields.chat_client_channel_id));
      // Channel and endpoint together identify an invitation. One that was accepted or has expired
      // still counts, so the same endpoint can't be invited to the channel again while it is in
      // the list.
      const isSame = (one: Invite) =>
        one.chat_client_channel_id === fields.chat_client_channel_id &&
        one.message_endpoint === fields.message_endpoint;
      if (invites.some(isSame)) throw new HttpError(409, 'This invitation was sent before.');
      // The id and the time come after the fields of the request, so a client can't choose them.
      const invite = {
        ...fields,
        id: randomUUID(),
        created_at: new Date().toISOString(),
      } as Invite;
      invites.push(invite);
      return { status: 201, body: invite };
    },

    'PATCH /chat/v1/channel-invites/:id': ({ params, caller, data, chat }) => {
      const { id: user } = findCaller(data, caller);
      const invite = data.find<Invite>('channel-invites', params.id);
      // An invitation without `expires_at` doesn't expire. One that is both used and expired is
      // reported as used, because that is checked first.
      const isExpired = invite.expires_at && Date.parse(invite.expires_at) < Date.now();
      if (invite.accepted_at) throw new HttpError(409, 'This invitation is used.');
      if (isExpired) throw new HttpError(400, 'This channel_invite has expired.');
      invite.accepted_at = new Date().toISOString();
      const channel = chat.groups.find(invite.chat_client_channel_id);
      // Somebody who is already a member isn't added twice, but the invitation is used up all the
      // same.
      if (!memberOf(channel, user)) join(chat, channel, user);
      return { body: invite };
    },
  },
};

/**
 * Order matters: the spread copies all fields of the channel, and the lines after it blank
 * `members` and `cover`. JSON leaves out undefined values, so clients get `cover_url` instead,
 * which is empty for a channel without a cover.
 */
const channelResource = (channel: GroupChannel) => ({
  ...channel,
  members: undefined,
  cover: undefined,
  resource_uuid: groupIdOf(channel),
  cover_url: channel.cover ?? '',
  _embedded: {},
});

/** These lists have no pages. */
const withAll = (query: URLSearchParams) => new URLSearchParams([...query, ['page[size]', '1000']]);

/** The id of a membership is the channel's, "_" and the user's. */
function membershipOf({ params, chat }: ServiceRequest) {
  // The id isn't split at "_", because a channel's id could contain one itself. With a channel
  // "a_b", the membership "a_b_c" belongs to user "c". The first match wins, so no channel's id
  // may begin with another's id and "_".
  const channel = chat.groups.channels.find(({ id }) => params.id.startsWith(`${id}_`));
  const user = params.id.slice((channel?.id.length ?? 0) + 1);
  // This also covers the case that no channel matched, where `user` above is only a meaningless
  // rest of the id.
  if (!channel || !memberOf(channel, user)) throw new HttpError(404, 'There is no such member.');
  return { channel, user };
}

function checkIsMember({ caller, chat }: ServiceRequest, id: string): void {
  if (!memberOf(chat.groups.find(id), caller?.sub ?? ''))
    throw new HttpError(403, 'Only members can do this.');
}

function checkIsOperator({ caller, chat }: ServiceRequest, id: string): void {
  // Somebody who isn't in the channel has no role, and so is refused like an ordinary member.
  if (memberOf(chat.groups.find(id), caller?.sub ?? '')?.role !== 'operator')
    throw new HttpError(403, 'Only the managers of the channel can do this.');
}
