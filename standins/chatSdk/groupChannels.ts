/*
 * Keeps the group channels that a client knows, and reads lists from the service in pages.
 * Responses and stream events both pass through `toChannel`, which updates the known object for a
 * url or creates one, so that code holding a channel sees its changes. `handle` updates the
 * channel before it calls the listeners. `createListQuery` stands apart from this state and also
 * serves lists of users.
 */
import type { GroupChannelEvents, GroupChannels as Type } from '~/chatClient/GroupChannel';

import { GroupChannel } from './GroupChannel';
import { GroupMessage } from './GroupMessage';
import type { User } from './records';
import type { ChannelRequest } from './world';

/** Events after which the SDK also announces that the channel has changed. */
const changingEvents = ['onMessageReceived', 'onMessageUpdated', 'onMessageDeleted'];

/** Reads a list of the chat service page by page. */
export function createListQuery<Item>(
  request: ChannelRequest,
  path: string,
  limit: number,
  toItem: (fields: any) => Item,
) {
  let start = 0;
  // Callers keep this object and check `hasNext` after each page, so `next` has to change it in
  // place.
  const query = {
    hasNext: true,
    next: async (): Promise<Item[]> => {
      // The path may already have a filter, as in `/groups?public=true`, which then continues with
      // `&start=0&limit=20`.
      const separator = path.includes('?') ? '&' : '?';
      const page = `${path}${separator}start=${start}&limit=${limit}`;
      const { items, hasNext } = await request('GET', page);
      query.hasNext = hasNext;
      // Moves on only after the request has succeeded, so a failed page can be requested again.
      // With a limit of 20, the pages start at 0, 20 and 40.
      start += limit;
      return items.map(toItem);
    },
  };
  return query;
}

/** The group channels of a client. It has one object for each channel, and changes it in place. */
export class GroupChannels implements Type {
  private readonly channels = new Map<string, GroupChannel>();
  private readonly handlers = new Map<string, GroupChannelEvents>();

  constructor(
    private readonly request: ChannelRequest,
    private readonly client: { currentUser: User | null },
  ) {}

  private toChannel = (fields: { url: string }) => {
    const known = this.channels.get(fields.url);
    if (known) return known.update(fields);
    const channel = new GroupChannel(fields, this.requestFor(fields.url), this.client, changed =>
      this.call('onChannelChanged', changed),
    );
    this.channels.set(fields.url, channel);
    return channel;
  };

  private requestFor =
    (url: string): ChannelRequest =>
    (method, path, body) =>
      this.request(method, `/groups/${encodeURIComponent(url)}${path}`, body);

  async getChannel(url: string) {
    // A known channel is returned without a request, since events keep it current.
    return this.channels.get(url) ?? this.toChannel(await this.requestFor(url)('GET', ''));
  }

  async getTotalUnreadMessageCount() {
    return (await this.request('GET', '/unread')).total as number;
  }

  createMyGroupChannelListQuery({ limit = 20 } = {}) {
    return createListQuery(this.request, '/groups', limit, this.toChannel);
  }

  createPublicGroupChannelListQuery({ limit = 20 } = {}) {
    return createListQuery(this.request, '/groups?public=true', limit, this.toChannel);
  }

  addGroupChannelHandler(key: string, handler: GroupChannelEvents) {
    this.handlers.set(key, handler);
  }

  removeGroupChannelHandler(key: string) {
    this.handlers.delete(key);
  }

  removeAllGroupChannelHandlers() {
    this.handlers.clear();
  }

  clear() {
    this.channels.clear();
  }

  private call<Name extends keyof GroupChannelEvents>(
    event: Name,
    ...details: Parameters<Required<GroupChannelEvents>[Name]>
  ) {
    // Loops over a copy, so a handler can add or remove handlers without affecting the current
    // round.
    for (const handler of [...this.handlers.values()])
      (handler[event] as ((...all: unknown[]) => void) | undefined)?.(...details);
  }

  /** Passes on an event of the stream. Its name is that of the listener. */
  handle({ event, group, url, message, messageId, reaction, info, user }: any) {
    // Has to come before `toChannel`, because this event is identified by `url` alone. Once
    // removed, the channel would be fetched anew by `getChannel`.
    if (event === 'onChannelDeleted') {
      this.channels.delete(url);
      return this.call('onChannelDeleted', url);
    }
    const channel = this.toChannel(group);
    // Takes the first detail that the event has. The operator `??` skips only missing values, so a
    // `messageId` of 0 would still be passed on.
    const detail =
      (message && new GroupMessage(message, this.requestFor(channel.url))) ??
      messageId ??
      reaction ??
      info ??
      user;
    // The general announcement comes before the specific event, and both get the same updated
    // channel.
    if (changingEvents.includes(event)) this.call('onChannelChanged', channel);
    this.call(event, channel, detail);
  }
}
