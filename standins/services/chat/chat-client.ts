/*
 * Serves the requests of the chat SDK: the event stream, entering and leaving a channel, reading,
 * writing and deleting messages, and bans. The routes hold no state; they find the user in the
 * token, check what that user may do, and leave the rest to `chat`. A client has to enter a
 * channel before it can write there. Lists go through `page`, which cuts out the requested part.
 */
import type { IncomingHttpHeaders } from 'node:http';

import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import { findChatUser } from './chat.ts';

/**
 * The outside chat service, as its SDK sees it. `standins/chatSdk` is the SDK. The header
 * "chat-connection" names the stream that a request belongs to.
 */
export const chatClient: Service = {
  token: 'required',
  routes: {
    'GET /chat-client/stream': ({ caller, chat, origin }) => {
      // The user is determined before the stream is returned, so a token without a user fails with
      // a plain 403 and not in an open stream.
      const user = findChatUser(caller);
      return { stream: response => chat.connect(user, response, origin) };
    },

    'GET /chat-client/channels/:url': ({ params, chat }) => ({
      body: chat.channelResource(params.url),
    }),

    'POST /chat-client/channels/:url/participants': ({ params, headers, caller, chat }) => {
      chat.enter(params.url, findChatUser(caller), connectionOf(headers));
      return { status: 201, body: chat.channelResource(params.url) };
    },

    'DELETE /chat-client/channels/:url/participants': ({ params, headers, caller, chat }) => {
      chat.exit(params.url, findChatUser(caller), connectionOf(headers));
      return { body: chat.channelResource(params.url) };
    },

    'GET /chat-client/channels/:url/participants': ({ params, query, chat }) => {
      const { participants } = chat.channelOf(params.url);
      return page(participants, query, id => chat.userOf(id));
    },

    // newest first; `before` is the id of the oldest message that the client has
    'GET /chat-client/channels/:url/messages': ({ params, query, chat }) => {
      // Without `before`, every id is below Infinity, and the newest messages come first.
      const before = Number(query.get('before') ?? Infinity);
      const messages = chat
        .messagesOf(params.url)
        .map(chat.messageResource)
        .filter(({ messageId }) => messageId < before);
      // Reversing changes the array in place, which is harmless because `filter` has made a new
      // one. With messages 1 to 5, `before` 4 and `limit` 2, the page has 3 and 2, and `hasNext`
      // is true because of 1.
      return page(messages.reverse(), query);
    },

    'POST /chat-client/channels/:url/messages': ({ params, headers, caller, body, chat }) => {
      const user = findChatUser(caller);
      const { message, customType, reqId } = readRecord(body);
      const { participants } = chat.channelOf(params.url);
      // A valid token isn't enough: a user who has left the channel can't write until they enter
      // it again.
      if (!participants.includes(user)) throw new HttpError(403, 'The user is not in the channel.');
      const sent = chat.write(params.url, user, String(message), {
        customType: String(customType),
        connectionId: connectionOf(headers),
        reqId: String(reqId),
      });
      return { status: 201, body: sent };
    },

    'DELETE /chat-client/channels/:url/messages/:id': request => {
      const { params, caller, chat } = request;
      const message = chat.messagesOf(params.url).find(({ id }) => id === Number(params.id));
      // Authors can delete their own messages, and operators those of others. For an unknown id
      // there is no author to match, so the caller must be an operator to get any further.
      if (message?.user !== findChatUser(caller)) checkIsOperator(request);
      chat.deleteMessage(params.url, Number(params.id));
      return { status: 204 };
    },

    'POST /chat-client/channels/:url/bans': request => {
      checkIsOperator(request);
      const { userId, seconds } = readRecord(request.body);
      request.chat.ban(request.params.url, String(userId), Number(seconds));
      return { status: 201, body: {} };
    },
  },
};

/**
 * Undefined if the client sends no such header, so the callers have to accept a request without a
 * stream.
 */
export const connectionOf = (headers: IncomingHttpHeaders) =>
  headers['chat-connection']?.toString();

function checkIsOperator({ params, caller, chat }: ServiceRequest): void {
  const { operators } = chat.channelOf(params.url);
  if (!operators.includes(findChatUser(caller)))
    throw new HttpError(403, 'Only operators can do this.');
}

/** One page of a list, from `start`, with at most `limit` items. */
export function page<Item>(
  items: Item[],
  query: URLSearchParams,
  toResource: (item: Item) => unknown = item => item,
) {
  const start = Number(query.get('start') ?? 0);
  // The end may lie behind the last item, as `slice` stops there. Of 45 items, `start` 20 gives
  // items 20 to 39 and `hasNext`; `start` 40 gives the last five without it.
  const end = start + Number(query.get('limit') ?? 20);
  return { body: { items: items.slice(start, end).map(toResource), hasNext: end < items.length } };
}
