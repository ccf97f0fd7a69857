/*
 * Simulates a chat service in memory. Clients made by `createChatClient` register themselves in
 * `clients`; their requests are written to the log and answered by `chatService.answer`, while
 * `emit` and `reconnect` carry events the other way, to all registered clients. This state belongs
 * to the module and is reset before each test, so tests should change it inside a test or a later
 * hook.
 */
import type { ChatClient } from '~/chatClient/ChatClient';

import { createListQuery, GroupChannels } from '../../standins/chatSdk/groupChannels';
import { User } from '../../standins/chatSdk/records';

type Answer = (method: string, path: string, body?: any) => unknown;

/**
 * Takes the place of the chat service's SDK in a test that begins with
 * `jest.mock('#chatSdk', () => require('#test/fakeChat'))`.
 */
export const chatService = {
  /** What the clients did, such as "connect evelyn" or "GET /blocked", oldest first. */
  log: [] as string[],
  /** Returns the response to a request. */
  answer: (() => ({ items: [], hasNext: false })) as Answer,
  /** So many attempts to connect, or to end push notifications, fail. */
  failures: 0,
  /** Each connection waits for this. */
  connecting: Promise.resolve() as Promise<void>,
  /** What others do: passes an event to the clients. */
  emit: (event: object) => clients.forEach(client => client.groupChannel.handle(event)),
  reconnect: () =>
    clients.forEach(client => client.handlers.forEach(one => one.onReconnectSucceeded?.())),
};

/**
 * Holds clients from their creation until they disconnect, so events also reach those that haven't
 * connected yet.
 */
const clients = new Set<FakeClient>();

type ConnectionHandler = Parameters<ChatClient['addConnectionHandler']>[1];

class FakeClient {
  currentUser: User | null = null;
  connectionState = 'CLOSED';
  handlers = new Map<string, ConnectionHandler>();

  constructor(readonly appId: string) {
    clients.add(this);
  }

  /**
   * Has to stand above `groupChannel`, because fields are set in order and that one receives this
   * function. The entry is logged before the answer is asked for, so a request whose answer throws
   * is in the log too.
   */
  private request = async (method: string, path: string, body?: object): Promise<any> => {
    chatService.log.push(`${method} ${path}`);
    return chatService.answer(method, path, body);
  };

  private act = async (what: string) => void chatService.log.push(what);

  groupChannel = new GroupChannels(this.request, this);
  createBlockedUserListQuery = ({ limit }: { limit: number }) =>
    createListQuery(this.request, '/blocked', limit, fields => new User(fields));

  createApplicationUserListQuery = ({ limit }: { limit: number }) =>
    createListQuery(this.request, '/users', limit, fields => new User(fields));

  async connect(userId: string) {
    await this.act(`connect ${userId}`);
    // The attempt is already in the log here, so a test can hold `connecting` back and still see
    // that it began.
    await chatService.connecting;
    // With `failures` at 1, the first attempt reads 1 and throws, and the second reads 0 and
    // succeeds. Successes lower the number as well, here to -1, so set it and don't add to it.
    if (chatService.failures-- > 0) throw new Error('Connection refused');
    this.currentUser = new User({ userId });
    this.connectionState = 'OPEN';
    return this.currentUser;
  }

  async disconnect() {
    clients.delete(this);
    if (this.currentUser) await this.act(`disconnect ${this.currentUser.userId}`);
    this.currentUser = null;
    this.connectionState = 'CLOSED';
  }

  setSessionHandler() {}
  setForegroundState = () => this.act('foreground');
  setBackgroundState = () => this.act('background');
  addConnectionHandler(key: string, handler: ConnectionHandler) {
    this.handlers.set(key, handler);
  }
  removeConnectionHandler(key: string) {
    this.handlers.delete(key);
  }
  registerAPNSPushTokenForCurrentUser = () => this.act(`push ${this.currentUser?.userId}`);
  registerFCMPushTokenForCurrentUser = this.registerAPNSPushTokenForCurrentUser;
  async unregisterAPNSPushTokenForCurrentUser() {
    // Reports the failure as a result instead of throwing, and takes it from the same count as
    // `connect`.
    if (chatService.failures-- > 0) return 'error';
    await this.act(`no push ${this.currentUser?.userId}`);
    return 'success';
  }
  unregisterFCMPushTokenForCurrentUser = this.unregisterAPNSPushTokenForCurrentUser;
}

export const createChatClient = (appId: string) => new FakeClient(appId);

beforeEach(() => {
  clients.clear();
  chatService.log = [];
  chatService.answer = () => ({ items: [], hasNext: false });
  chatService.failures = 0;
  chatService.connecting = Promise.resolve();
});
