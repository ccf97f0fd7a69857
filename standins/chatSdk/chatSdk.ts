/*
 * Implements the app's chat client over plain HTTP requests plus one long-lived stream of events.
 * `connect` creates a session and opens the stream, whose `connected` event supplies the current
 * user and the connection id that later requests carry. Calls from the app go through `read` and
 * `send`, while events from the stream go through `handle` to the registered handlers. `close`
 * aborts the signal of the current stream, and `restore` opens another after a break. Requests
 * made without a session are refused.
 */
import type { ChatClient, OpenChannelEvents } from '~/chatClient/ChatClient';
import type { createChatClient as createRealClient } from '~/chatClient/sendbird';

import { createListQuery, GroupChannels } from './groupChannels';
import { OpenChannel } from './OpenChannel';
import { Message, User } from './records';
import { type ChannelRequest, ChatError, readEvents, request, type Session } from './world';

/**
 * Takes the place of the chat service's SDK in `npm start` and in the journeys. It behaves like the
 * SDK, but talks to the stand-in services.
 */
export const createChatClient: typeof createRealClient = appId => new Client(appId);

type ConnectionHandler = Parameters<ChatClient['addConnectionHandler']>[1];
type UserFilter = Parameters<ChatClient['createBlockedUserListQuery']>[0];
type SessionHandler = Parameters<ChatClient['setSessionHandler']>[0];

const reconnectMs = 1000;
const maxAttempts = 5;

class Client implements ChatClient {
  currentUser: User | null = null;
  connectionState: ChatClient['connectionState'] = 'CLOSED';
  /**
   * Survives `close`, so that the client can reconnect after a break or from the background.
   * `disconnect` drops it.
   */
  private session?: Session;
  /**
   * `close` replaces this controller each time, so an aborted signal tells an older `open` or
   * `restore` that its connection is no longer wanted.
   */
  private connection = new AbortController();
  private sessionHandler?: SessionHandler;
  private readonly connectionHandlers = new Map<string, ConnectionHandler>();
  private readonly channelHandlers = new Map<string, OpenChannelEvents>();
  /**
   * Shared with each `OpenChannel`. `restore` enters the channels in this set again, and `handle`
   * keeps their fields up to date.
   */
  private readonly enteredChannels = new Set<OpenChannel>();

  constructor(readonly appId: string) {}

  async connect(userId: string, token = '') {
    // A repeated call for the same user keeps the open stream and ignores the new token. In other
    // cases the old stream must end before the session is replaced.
    if (this.connectionState === 'OPEN' && this.currentUser?.userId === userId)
      return this.currentUser;
    const signal = this.close();
    this.session = { token };
    await this.open(signal);
    return this.currentUser!;
  }

  /**
   * Forgets the user's session and channels, but keeps the registered handlers for the next
   * `connect`.
   */
  async disconnect() {
    this.close();
    this.session = undefined;
    this.currentUser = null;
    this.enteredChannels.clear();
    this.groupChannel.clear();
  }

  setBackgroundState() {
    this.close();
  }

  setForegroundState() {
    // Leaves an open connection alone, as well as attempts that are already running in the state
    // `CONNECTING`.
    if (this.connectionState === 'CLOSED') this.reconnect();
  }

  reconnect() {
    if (!this.session) return false;
    // `close` runs first, which also stops an earlier `restore`. The result `true` means only that
    // the attempts have begun; connection handlers learn how they end.
    void this.restore(this.close());
    return true;
  }

  setSessionHandler(handler: SessionHandler) {
    this.sessionHandler = handler;
  }

  addConnectionHandler(key: string, handler: ConnectionHandler) {
    this.connectionHandlers.set(key, handler);
  }

  removeConnectionHandler(key: string) {
    this.connectionHandlers.delete(key);
  }

  openChannel = {
    getChannel: async (url: string) => {
      const path = `/channels/${encodeURIComponent(url)}`;
      // The channel gets a function that already knows its path, so it passes only the rest. For
      // the url `a/b`, an empty rest requests `/channels/a%2Fb`, the channel itself.
      const send: ChannelRequest = (method, rest, body) => this.read(method, path + rest, body);
      return new OpenChannel(await send('GET', ''), send, this.enteredChannels);
    },
    addOpenChannelHandler: (key: string, handler: OpenChannelEvents) =>
      void this.channelHandlers.set(key, handler),
    removeOpenChannelHandler: (key: string) => void this.channelHandlers.delete(key),
  };

  /** Sends a request and returns the JSON of the response. */
  private readonly read: ChannelRequest = async (method, path, body) => {
    // `send` relies on this check, because it uses the session without testing it.
    if (!this.session) throw new ChatError('Connection is required.');
    const response = await this.send(method, path, body);
    // A 204 response has no body, so parsing it as JSON would fail.
    return response.status === 204 ? undefined : response.json();
  };

  /**
   * Must stay below `read`, because fields are initialized from top to bottom. It gets the client
   * itself rather than the user, who is still null at this point.
   */
  groupChannel = new GroupChannels(this.read, this);

  createApplicationUserListQuery({ limit, userIdsFilter }: UserFilter) {
    // The template joins the ids with commas after each has been encoded: `a` and `b c` give
    // `/users?ids=a,b%20c`.
    const path = userIdsFilter ? `/users?ids=${userIdsFilter.map(encodeURIComponent)}` : '/users';
    return createListQuery(this.read, path, limit, fields => new User(fields));
  }

  createBlockedUserListQuery({ limit }: UserFilter) {
    return createListQuery(this.read, '/blocked', limit, fields => new User(fields));
  }

  blockUserWithUserId = (id: string) => this.read('PUT', `/blocked/${encodeURIComponent(id)}`);
  unblockUserWithUserId = (id: string) => this.read('DELETE', `/blocked/${encodeURIComponent(id)}`);

  getSnoozePeriod = () => this.read('GET', '/snooze');
  setSnoozePeriod = (isSnoozeOn: boolean, startTs?: number, endTs?: number) =>
    this.read('PUT', '/snooze', { isSnoozeOn, startTs, endTs });

  private registerToken = (token: string) => this.read('PUT', `/push-tokens/${token}`);
  /**
   * Turns a failure into the result `error` instead of rejecting, unlike `registerToken`.
   */
  private unregisterToken = (token: string) =>
    this.read('DELETE', `/push-tokens/${token}`).then(
      () => 'success' as const,
      () => 'error' as const,
    );
  registerAPNSPushTokenForCurrentUser = this.registerToken;
  registerFCMPushTokenForCurrentUser = this.registerToken;
  unregisterAPNSPushTokenForCurrentUser = this.unregisterToken;
  unregisterFCMPushTokenForCurrentUser = this.unregisterToken;

  /** Sends a request. If the session has ended, renews it and sends the request again. */
  private async send(method: string, path: string, body?: object) {
    try {
      // Without `await`, a rejected request would leave the function without passing through the
      // `catch` below.
      return await request(this.session!, method, path, { body });
    } catch (error) {
      // Only a 401 leads to a renewal. The second request is outside the `try`, so another 401
      // goes to the caller instead of starting a loop.
      if ((error as ChatError).status !== 401) throw error;
      await this.renewSession();
      return request(this.session!, method, path, { body });
    }
  }

  private async renewSession() {
    const token = await new Promise<string | null>((resolve, reject) =>
      this.sessionHandler?.onSessionTokenRequired?.(resolve, reject),
    ).catch(error => {
      this.sessionHandler?.onSessionError?.(error);
      throw error;
    });
    // The session is checked again because `disconnect` may have removed it while the handler was
    // fetching a token.
    if (!token || !this.session) {
      this.sessionHandler?.onSessionClosed?.();
      throw new ChatError('The session is closed.', 401);
    }
    // Changes the session in place, so the connection id stays and the repeated request picks up
    // the new token.
    this.session.token = token;
    this.sessionHandler?.onSessionRefreshed?.();
  }

  /** Opens the stream of events. If it breaks off later, this opens another one. */
  private async open(signal: AbortSignal) {
    const response = await request(this.session!, 'GET', '/stream', { signal });
    const ended = new ChatError('The connection was closed.');
    // Settles with the `connected` event, not with the response, since the user is unknown until
    // then. The same callbacks go on serving the stream afterwards.
    await new Promise<void>((resolve, reject) => {
      const onEvent = (event: any) => {
        if (event.type !== 'connected') return this.handle(event);
        this.session!.connection = event.connection;
        this.currentUser = new User(event.user);
        this.connectionState = 'OPEN';
        resolve();
      };
      const onEnd = () => {
        reject(ended); // has no effect if the stream was open
        // A stream that ends before it was open is left to the caller of `open`, and an aborted
        // one was ended on purpose. Only an unexpected break starts new attempts.
        if (this.connectionState === 'OPEN' && !signal.aborted) void this.restore(signal);
      };
      readEvents(response, onEvent).then(onEnd, onEnd);
    });
  }

  /** Tries a few times, unless `signal` ends it. Then enters the channels again. */
  private async restore(signal: AbortSignal) {
    this.connectionState = 'CONNECTING';
    this.notify('onReconnectStarted');
    // A successful `open` sets the state to `OPEN`, which ends the loop. If attempts 1 to 5 fail,
    // each is followed by a wait of 1000 ms, and the sixth pass gives up.
    for (let attempt = 1; !signal.aborted && this.connectionState === 'CONNECTING'; attempt++) {
      if (attempt > maxAttempts) {
        this.connectionState = 'CLOSED';
        return this.notify('onReconnectFailed');
      }
      await this.open(signal).catch(async error => {
        // A stale token would make each further attempt fail, so it is renewed first. If that
        // fails too, the attempts still continue.
        if (error.status === 401) await this.renewSession().catch(() => {});
        await new Promise(resolve => setTimeout(resolve, reconnectMs));
      });
    }
    if (signal.aborted) return;
    // Runs before the success is announced. A channel that can't be entered holds up neither the
    // others nor the announcement.
    await Promise.all([...this.enteredChannels].map(channel => channel.enter().catch(() => {})));
    this.notify('onReconnectSucceeded');
  }

  /** Ends the connection, and returns the signal that ends the next one. */
  private close() {
    this.connection.abort();
    this.connection = new AbortController();
    this.connectionState = 'CLOSED';
    return this.connection.signal;
  }

  private notify(event: 'onReconnectStarted' | 'onReconnectSucceeded' | 'onReconnectFailed') {
    for (const handler of this.connectionHandlers.values()) handler[event]?.();
  }

  private handle({ type, channel, ...event }: any) {
    // Events of group channels are recognized by their `event` field, which names the listener to
    // call.
    if (event.event) return this.groupChannel.handle(event);
    // The error is dropped here because `renewSession` has already told the session handler.
    if (type === 'session-expired') return void this.renewSession().catch(() => {});
    // The event brings a new plain object, so its fields are copied to the entered channel that
    // the app may be holding.
    const own = [...this.enteredChannels].find(({ url }) => url === channel.url);
    if (own) Object.assign(own, channel);
    for (const handler of this.channelHandlers.values()) {
      if (type === 'message') handler.onMessageReceived?.(channel, new Message(event.message));
      if (type === 'deleted') handler.onMessageDeleted?.(channel, event.messageId);
      if (type === 'entered') handler.onUserEntered?.(channel, new User(event.user));
      if (type === 'exited') handler.onUserExited?.(channel, new User(event.user));
      if (type === 'banned') handler.onUserBanned?.(channel, new User(event.user));
    }
  }
}
