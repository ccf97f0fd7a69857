/*
 * Keeps the state of one group conversation and turns each action on it into a request. Answers
 * about the channel itself go through `update`, which merges them into the same object, so whoever
 * holds the channel sees the new state. Messages in answers become `GroupMessage` objects that
 * share the channel's `request`. Sending returns a handle at once, and its listeners hang on two
 * promises, one for the pending message and one for the response. After a change of the read state
 * or a successful send, the channel calls `onChange`, by then with its new state.
 */
import type {
  GroupChannel as Type,
  GroupMessageRequest,
  PushTriggerOption,
  ReactionEvent,
} from '~/chatClient/GroupChannel';

import { GroupMessage } from './GroupMessage';
import { Member, User } from './records';
import { type ChannelRequest, ChatError } from './world';

/**
 * What an update may carry: any part of the channel, and the typing users, which the class keeps
 * private.
 */
type Fields = Partial<Type> & { typing?: User[] };
type FileParams = Parameters<Type['sendFileMessage']>[0];
/**
 * Covers text and files, so that both kinds of message can go through `send`.
 */
type MessageParams = Partial<Parameters<Type['sendUserMessage']>[0]> & FileParams;

/** A group or a direct conversation. Like the SDK, the client changes it in place. */
export class GroupChannel implements Type {
  url = '';
  name = '';
  createdAt = 0;
  coverUrl = '';
  customType = '';
  data = '';
  isPublic = false;
  isHidden = false;
  memberCount = 0;
  members: Member[] = [];
  unreadMessageCount = 0;
  myLastRead = 0;
  myRole: Type['myRole'] = 'none';
  myMemberState: Type['myMemberState'] = 'none';
  myPushTriggerOption: PushTriggerOption = 'default';
  lastMessage: GroupMessage | null = null;
  /**
   * May contain the current user, whom `getTypingUsers` leaves out.
   */
  private typing: User[] = [];

  constructor(
    fields: Fields,
    private readonly request: ChannelRequest,
    private readonly client: { currentUser: User | null },
    private readonly onChange: (channel: GroupChannel) => void,
  ) {
    // The field defaults are already set when the body runs, so they remain for everything that
    // `fields` doesn't contain.
    this.update(fields);
  }

  /**
   * Merges partial data: a key that is absent keeps its old value. Members, typing users and the
   * last message are taken out before `Object.assign`, because they must become instances of their
   * classes and not stay plain records.
   */
  update({ members, typing, lastMessage, ...fields }: Fields) {
    Object.assign(this, fields);
    if (members) this.members = members.map(member => new Member(member));
    if (typing) this.typing = typing.map(user => new User(user));
    // `undefined` means that the data says nothing about the last message, so the old one stays.
    // `null` means that there is none, and clears it.
    if (lastMessage !== undefined)
      this.lastMessage = lastMessage && new GroupMessage(lastMessage, this.request);
    return this;
  }

  async refresh() {
    return this.update(await this.request('GET', ''));
  }

  /**
   * The fields change only with the answer. If the request fails, the channel stays as it was and
   * the caller gets the error.
   */
  private async changeMine(changes: object) {
    this.update(await this.request('PATCH', '/me', changes));
  }

  hide = () => this.changeMine({ hidden: true });
  startTyping = () => this.changeMine({ typing: true });
  endTyping = () => this.changeMine({ typing: false });
  setMyPushTriggerOption = (push: PushTriggerOption) => this.changeMine({ push });

  /**
   * `onChange` comes after the answer is merged, so a listener already reads the new state.
   */
  async markAsRead() {
    await this.changeMine({ read: true });
    this.onChange(this);
  }

  async markAsUnread({ createdAt }: Pick<GroupMessage, 'createdAt'>) {
    await this.changeMine({ unreadSince: createdAt });
    this.onChange(this);
  }

  /**
   * Filters at each call, so a later change of the current user counts. While nobody is signed in,
   * all typing users are returned.
   */
  getTypingUsers = () =>
    this.typing.filter(({ userId }) => userId !== this.client.currentUser?.userId);

  /**
   * Each query has its own position, so two lists can page through one channel independently. The
   * code expects the newest message first from the service: it passes that order on with
   * `reverse`, and otherwise turns each page around so that the oldest comes first.
   */
  createPreviousMessageListQuery({
    limit = 20,
    reverse = false,
    customTypesFilter: types = [],
    replyType = 'none',
  }: Parameters<Type['createPreviousMessageListQuery']>[0] = {}) {
    let before = '';
    const query = {
      hasNext: true,
      load: async () => {
        // Types are joined by commas: `['a', 'b']` gives `&types=a,b`. An empty list sends no
        // filter.
        const filter = types.length ? `&types=${types.join()}` : '';
        const path = `/messages?limit=${limit}&replies=${replyType}${filter}${before}`;
        const { items, hasNext } = await this.request('GET', path);
        query.hasNext = hasNext;
        // The last item is the oldest of the page, and the next page ends before it: if it was
        // created at 1700, the next request has `&before=1700`. An empty page leaves the position
        // where it is.
        if (items.length) before = `&before=${items.at(-1).createdAt}`;
        const messages = this.toMessages(items);
        return reverse ? messages : messages.reverse();
      },
    };
    return query;
  }

  /**
   * The list has one message or none; errors other than a missing message reach the caller.
   */
  async getMessagesByMessageId(messageId: number) {
    const found = await this.request('GET', `/messages/${messageId}`).catch(ifMissing);
    return this.toMessages(found ? [found] : []);
  }

  private toMessages = (items: Partial<GroupMessage>[]) =>
    items.map(item => new GroupMessage(item, this.request));

  sendUserMessage = (params: MessageParams) => this.send(params);

  /**
   * The file is read inside the sending promise, so a file that can't be read is reported through
   * `onFailed`, like a failed request.
   */
  sendFileMessage = (params: MessageParams) =>
    this.send(params, async () => {
      const file = params.file as Blob & { uri?: string; name?: string };
      // phones send a record with the file's address
      const blob = file.uri ? await (await fetch(file.uri)).blob() : file;
      const type = params.mimeType ?? file.type;
      return { name: params.fileName ?? file.name, type, content: await toBase64(blob) };
    });

  /** The sender's own message comes with the response, not as an event. */
  private send(params: MessageParams, readFile?: () => Promise<object>) {
    const { message = '', customType, data = '', parentMessageId = 0, mentionedUserIds } = params;
    // Shared by the pending message, the request and the failed message. An unsent message has no
    // `messageId`, so `isIdentical` recognizes it by this value.
    const reqId = `${Date.now()}-${Math.random()}`;
    const unsent = (sendingStatus: 'pending' | 'failed') =>
      new GroupMessage(
        {
          reqId,
          message,
          customType,
          data,
          parentMessageId,
          channelUrl: this.url,
          createdAt: Date.now(),
          sender: this.client.currentUser!,
          sendingStatus,
          messageParams: params,
          messageType: readFile ? 'file' : 'user',
          ...(readFile && { name: params.fileName, type: params.mimeType }),
        },
        this.request,
      );

    // The message is built in a later microtask, after the caller has received the handle.
    const pending = Promise.resolve().then(() => unsent('pending'));
    const sending = pending.then(async () => {
      const sent = await this.request('POST', '/messages', {
        reqId,
        message,
        customType,
        data,
        parent: parentMessageId,
        mentions: mentionedUserIds,
        file: await readFile?.(),
      });
      const result = new GroupMessage(sent, this.request);
      // Set before `onChange`, so that the listener finds the new message. `onSucceeded` listeners
      // run after both.
      this.lastMessage = result;
      this.onChange(this);
      return result;
    });

    const handle: GroupMessageRequest = {
      onPending(listener) {
        void pending.then(listener);
        return handle;
      },
      onSucceeded(listener) {
        // The empty handler is needed because `then` makes a new promise: without it, a failed
        // send would be an unhandled rejection here, even if `onFailed` handles the error.
        sending.then(listener, () => {});
        return handle;
      },
      onFailed(listener) {
        // The failed message is built anew, with the same `reqId` as the pending one but the
        // current time.
        sending.catch(error => listener(error, unsent('failed')));
        return handle;
      },
    };
    return handle;
  }

  /**
   * Returns a new message; the object that the caller already has doesn't change.
   */
  async updateUserMessage(
    messageId: number,
    { message, customType, data }: Parameters<Type['updateUserMessage']>[1],
  ) {
    const changes = { message, customType, data };
    const changed = await this.request('PATCH', `/messages/${messageId}`, changes);
    return new GroupMessage(changed, this.request);
  }

  async deleteMessage({ messageId }: { messageId: number }) {
    await this.request('DELETE', `/messages/${messageId}`);
  }

  /**
   * An unsent message has the id 0 and can't get reactions. The public methods are `async`, so
   * this error reaches their callers as a rejection. The key is encoded because it becomes part of
   * the path. The message itself stays unchanged: the returned event is in the form that
   * `applyReactionEvent` takes.
   */
  private react = (method: string, { messageId }: { messageId: number }, key: string) => {
    if (!messageId) throw new ChatError('Invalid parameters.');
    const path = `/messages/${messageId}/reactions/${encodeURIComponent(key)}`;
    return this.request(method, path) as Promise<ReactionEvent>;
  };

  addReaction = async (message: GroupMessage, key: string) => this.react('PUT', message, key);
  deleteReaction = async (message: GroupMessage, key: string) => this.react('DELETE', message, key);

  async reportMessage({ messageId }: GroupMessage, category: unknown, description: string) {
    await this.request('POST', '/reports', { messageId, category, description });
  }

  async reportUser({ userId }: { userId: string }, category: unknown, description: string) {
    await this.request('POST', '/reports', { userId, category, description });
  }
}

/** The SDK returns an empty list for a message that was deleted. */
function ifMissing(error: ChatError) {
  // For a 404 the function returns `undefined`, which becomes the result of the caught request.
  if (error.status !== 404) throw error;
}

/**
 * `btoa` accepts only characters up to code 255, so each byte becomes one character first: the
 * bytes 72 and 105 become "Hi", then "SGk=". The loop avoids passing a large file's bytes as
 * arguments of one call, which could exceed the engine's limit.
 */
async function toBase64(blob: Blob) {
  const bytes = new Uint8Array(await blob.arrayBuffer());
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}
