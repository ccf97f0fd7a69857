/*
 * Translates the chat client's HTTP requests into calls on the shared `Groups` object and answers
 * with resources built for the calling user. Most handlers first turn the caller into a chat user
 * id, then check membership, visibility or authorship where the route needs it, and then read or
 * change the data. Changes made through `Groups` also send events to the members; the connection
 * passed along with a new or edited message keeps its event from going back to the client that
 * caused it. Blocked users, snooze and push tokens bypass `Groups` and are kept on the user's own
 * record.
 */
import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { connectionOf, page } from './chat-client.ts';
import { findChatUser } from './chat.ts';
import { addFile, type Upload } from './files.ts';
import { isVisible, memberOf } from './groups.ts';
import type { ChatUser } from './world.ts';

/** The group channels of the outside chat service, as its SDK sees them. */
export const groupClient: Service = {
  token: 'required',
  routes: {
    'GET /chat-client/groups': ({ query, caller, chat: { groups } }) => {
      const user = findChatUser(caller);
      const isPublic = query.get('public') === 'true';
      // The public list includes channels that the user hasn't joined and keeps the stored order.
      // The user's own list leaves out hidden channels and is sorted by latest message.
      const channels = isPublic
        ? groups.channels.filter(channel => channel.is_public)
        : groups.channelsOf(user);
      return page(channels, query, channel => groups.channelResource(channel, user));
    },

    'GET /chat-client/groups/:url': ({ params, caller, chat: { groups } }) => {
      const user = findChatUser(caller);
      return { body: groups.channelResource(groups.channelFor(params.url, user), user) };
    },

    // what only concerns the user: "read", "unreadSince", "typing", "hidden" and "push"
    'PATCH /chat-client/groups/:url/me': ({ params, caller, body, chat: { groups } }) => {
      const user = findChatUser(caller);
      const { read, unreadSince, typing, hidden, push } = readRecord(body);
      if (typing !== undefined) groups.setTyping(params.url, user, Boolean(typing));
      // A field that is absent from the body spreads nothing, so its old value stays. Unread means
      // later than `read_at`, hence the minus one: for `unreadSince` 5000, `read_at` becomes 4999
      // and the message sent at 5000 counts as unread again. If both fields come, `unreadSince`
      // wins because it is spread last.
      groups.changeMember(params.url, user, {
        ...(read !== undefined && { read_at: new Date().toISOString() }),
        ...(unreadSince !== undefined && {
          read_at: new Date(Number(unreadSince) - 1).toISOString(),
        }),
        ...(hidden !== undefined && { is_hidden: Boolean(hidden) }),
        ...(push !== undefined && { push: String(push) }),
      });
      // Built after the change, so the unread count and the hidden flag are already the new ones.
      return { body: groups.channelResource(groups.find(params.url), user) };
    },

    // Newest first. `before` is the time of the oldest message that the client has, `parent` the id of
    // a thread's first message and `after` a time in it.
    'GET /chat-client/groups/:url/messages': ({ params, query, caller, chat: { groups } }) => {
      const user = findChatUser(caller);
      // Called for its check alone: it throws 403 unless the channel is public or the user is a
      // member.
      groups.channelFor(params.url, user);
      const types = query.get('types')?.split(',');
      // Without the parameter this is `Number(null)`, which is 0 and stands for no thread.
      const parent = Number(query.get('parent'));
      const hasReplies = parent || query.get('replies') === 'all';
      // The defaults must be set before the conversion, as a missing `before` would otherwise
      // become 0 and exclude every message.
      const before = Number(query.get('before') ?? Infinity);
      const after = Number(query.get('after') ?? -1);
      // The type filter has to follow the mapping, because the resource fills in `text` for a
      // user's message without a type and an empty type for the service's own. `before` is
      // exclusive and `after` inclusive: with `before` 2000, a message at 2000 is left out, so the
      // next page doesn't repeat it.
      const messages = groups
        .messagesFor(params.url, user)
        .filter(message => (parent ? message.parent === parent : hasReplies || !message.parent))
        .map(message => groups.messageResource(message, user))
        .filter(({ customType }) => !types || types.includes(customType))
        .filter(({ createdAt }) => createdAt < before && createdAt >= after);
      // With `after`, the order stays oldest first. Reversing in place is harmless here, since the
      // filters made a new array.
      return page(query.has('after') ? messages : messages.reverse(), query);
    },

    'GET /chat-client/groups/:url/messages/:id': ({ params, caller, chat: { groups } }) => {
      const user = findChatUser(caller);
      groups.channelFor(params.url, user);
      const message = groups.findMessage(params.url, Number(params.id));
      // A message hidden by a block gets the same status as one that doesn't exist.
      if (!isVisible(message, user)) throw new HttpError(404, 'There is no such message.');
      return { body: groups.messageResource(message, user) };
    },

    'POST /chat-client/groups/:url/messages': request => {
      const { params, headers, caller, body, chat } = request;
      const user = findChatUser(caller);
      // Stricter than reading: a public channel can be read by anyone but written to by members
      // alone. The check precedes `addFile`, so a refused sender leaves no file behind.
      if (!memberOf(chat.groups.find(params.url), user))
        throw new HttpError(403, 'The user is not a member of the channel.');
      const { reqId, message = '', customType, data, parent, mentions, file } = readRecord(body);
      // A `parent` of 0 is dropped, as resources use 0 for a message that isn't a reply. Any other
      // parent must exist in this channel, or `write` throws 404 before it stores the message.
      const sent = chat.groups.write(
        {
          channel: params.url,
          user,
          text: String(message),
          custom_type: String(customType),
          data: String(data ?? ''),
          ...(parent ? { parent: Number(parent) } : {}),
          ...(Array.isArray(mentions) && { mentions }),
          ...(file ? { file: addFile(file as Upload) } : {}),
          req_id: String(reqId),
        },
        connectionOf(headers),
      );
      return { status: 201, body: sent };
    },

    'PATCH /chat-client/groups/:url/messages/:id': request => {
      const { params, headers, caller, body, chat } = request;
      const id = Number(params.id);
      if (chat.groups.findMessage(params.url, id).user !== findChatUser(caller))
        throw new HttpError(403, 'Only the sender can change a message.');
      const { message, customType, data } = readRecord(body);
      // Compared with undefined, so an empty string counts as a change and clears the text or
      // data.
      const changes = {
        ...(message !== undefined && { text: String(message) }),
        ...(customType !== undefined && { custom_type: String(customType) }),
        ...(data !== undefined && { data: String(data) }),
      };
      return { body: chat.groups.edit(params.url, id, changes, connectionOf(headers)) };
    },

    'DELETE /chat-client/groups/:url/messages/:id': ({ params, caller, chat: { groups } }) => {
      const user = findChatUser(caller);
      const isOwn = groups.findMessage(params.url, Number(params.id)).user === user;
      // The role is looked up in this channel, so an operator of another one gains nothing here.
      if (!isOwn && memberOf(groups.find(params.url), user)?.role !== 'operator')
        throw new HttpError(403, 'Only the sender and operators can delete a message.');
      groups.deleteMessage(params.url, Number(params.id));
      return { status: 204 };
    },

    'PUT /chat-client/groups/:url/messages/:id/reactions/:key': ({ params, caller, chat }) => ({
      body: chat.groups.react(
        params.url,
        Number(params.id),
        findChatUser(caller),
        params.key,
        true,
      ),
    }),

    'DELETE /chat-client/groups/:url/messages/:id/reactions/:key': ({ params, caller, chat }) => ({
      body: chat.groups.react(
        params.url,
        Number(params.id),
        findChatUser(caller),
        params.key,
        false,
      ),
    }),

    'POST /chat-client/groups/:url/reports': ({ body }) => ({
      status: 201,
      body: readRecord(body),
    }),

    'GET /chat-client/users': ({ query, data, chat: { groups } }) => {
      const ids = query.get('ids')?.split(',');
      // Without `ids` everybody is listed. The result follows the stored order, not that of `ids`,
      // and unknown ids are skipped.
      const users = data.list<ChatUser>('chat-users').filter(({ id }) => !ids || ids.includes(id));
      return page(users, query, ({ id }) => groups.userResource(id));
    },

    'GET /chat-client/blocked': ({ query, caller, data, chat }) => {
      const { blocked = [] } = settingsOf(caller, data);
      return page(blocked, query, id => chat.groups.userResource(id));
    },

    'PUT /chat-client/blocked/:id': ({ params, caller, data }) => {
      const settings = settingsOf(caller, data);
      // The set keeps a repeated request from adding the id twice. Blocking affects messages
      // written from now on, because `write` fixes `hidden_from` when it stores a message.
      settings.blocked = [...new Set([...(settings.blocked ?? []), params.id])];
      return { status: 204 };
    },

    'DELETE /chat-client/blocked/:id': ({ params, caller, data }) => {
      const settings = settingsOf(caller, data);
      settings.blocked = settings.blocked?.filter(id => id !== params.id);
      return { status: 204 };
    },

    'GET /chat-client/unread': ({ caller, chat: { groups } }) => {
      const user = findChatUser(caller);
      // Hidden channels don't count, as `channelsOf` omits them. Two channels with 2 and 3 unread
      // messages give 5, and no channels give 0.
      const counts = groups
        .channelsOf(user)
        .map(channel => groups.channelResource(channel, user).unreadMessageCount);
      return { body: { total: counts.reduce((sum, count) => sum + count, 0) } };
    },

    'GET /chat-client/snooze': ({ caller, data }) => ({
      body: settingsOf(caller, data).snooze ?? { isSnoozeOn: false },
    }),

    'PUT /chat-client/snooze': ({ caller, body, data }) => {
      const { isSnoozeOn, startTs, endTs } = readRecord(body);
      // Replaces the whole setting, so switching snooze off also discards the earlier start and
      // end.
      const snooze = {
        isSnoozeOn: Boolean(isSnoozeOn),
        ...(isSnoozeOn ? { startTs: Number(startTs), endTs: Number(endTs) } : {}),
      };
      settingsOf(caller, data).snooze = snooze;
      return { body: snooze };
    },

    'PUT /chat-client/push-tokens/:token': ({ params, caller, data }) => {
      const settings = settingsOf(caller, data);
      settings.push_tokens = [...new Set([...(settings.push_tokens ?? []), params.token])];
      return { status: 204 };
    },

    'DELETE /chat-client/push-tokens/:token': ({ params, caller, data }) => {
      const settings = settingsOf(caller, data);
      settings.push_tokens = settings.push_tokens?.filter(token => token !== params.token);
      return { status: 204 };
    },
  },
};

/**
 * Handlers assign to the record that this returns. `Groups` reads `blocked` from the same
 * `chat-users` records.
 */
const settingsOf = (caller: ServiceRequest['caller'], data: Fixtures) =>
  data.find<ChatUser>('chat-users', findChatUser(caller));
