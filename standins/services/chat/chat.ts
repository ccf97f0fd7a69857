/*
 * Opens chat sessions and lists who is in the open channels. A session request comes with the
 * token of a person and is answered with a second token, whose `sub` is the id of the chat user.
 * The client sends that one to the chat routes, where `findChatUser` reads the id back.
 */
import type { App } from '../accounts.ts';
import { chatUserOf } from '../groups/people.ts';
import { listResponse } from '../http/collection.ts';
import { HttpError } from '../http/http-error.ts';
import type { Service } from '../http/service.ts';
import { findCaller } from '../people.ts';
import { makeToken } from '../token.ts';
import type { ChatChannel } from './world.ts';

/** The platform's own chat service. It turns its users into users of the outside chat service. */
export const chat: Service = {
  token: 'required',
  routes: {
    'POST /chat/v1/chat-sessions': ({ headers, caller, data }) => {
      const person = findCaller(data, caller);
      const app = data.find<App>('apps', headers['tov-active-appkey']);
      // The life is in seconds, but dates count in milliseconds, hence the factor below: 3600 puts
      // `expires_at` 3,600,000 ms from now.
      const { session_life_seconds: life } = data.one<{ session_life_seconds: number }>('chat');
      const user = chatUserOf(data, person);
      return {
        status: 201,
        body: {
          _embedded: {
            'chat-app': { chat_client_app_id: `chat-${app.id}`, direct_messages_enabled: true },
            'chat-user': {
              id: user.id,
              channel_admin: Boolean(person.roles),
              _embedded: { 'end-user': { id: person.id } },
            },
            'chat-token': {
              token: makeToken({ sub: user.id, apps: {} }, life),
              expires_at: new Date(Date.now() + life * 1000).toISOString(),
            },
          },
        },
      };
    },

    'GET /chat/v1/open-channel-participants': ({ query, data, chat }) => {
      // Each pair of channel and user is a row, so a user in two channels appears twice. The id
      // joins both parts to tell these rows apart.
      const participants = data
        .list<ChatChannel>('chat-channels')
        .flatMap(({ app_key, uuid, participants }) =>
          participants.map(user => ({
            id: `${uuid}-${user}`,
            app_key,
            nickname: chat.userOf(user).nickname,
            _embedded: { channel: { uuid } },
          })),
        );
      const size = query.get('page[size]') ?? '200';
      // A size from the request is then in the query twice, with the same value, so it doesn't
      // matter which one is read.
      const all = new URLSearchParams([...query, ['page[size]', size]]);
      return listResponse('open-channel-participants', participants, all);
    },
  },
};

/** The id of the user whose client sends a request. */
export function findChatUser(caller?: { sub?: string }): string {
  if (!caller?.sub) throw new HttpError(403, 'This needs the token of a chat session.');
  return caller.sub;
}
