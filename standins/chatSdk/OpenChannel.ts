/*
 * Represents an open channel that users enter and leave, and turns its actions into requests.
 * Answers about the channel are copied into the same object. Entering and leaving also maintain a
 * set of entered channels, which the creator of the channel passes in and shares. Lists of
 * participants and messages are loaded page by page, with the position kept inside each query.
 * Unlike a group channel, it reports no pending message when it sends.
 */
import type { ChatChannel, ChatMessage, SentMessage } from '~/chatClient/ChatClient';

import { Message, User } from './records';
import type { ChannelRequest } from './world';

type Fields = Pick<ChatChannel, 'url' | 'participantCount'> & { operators: string[] };

export class OpenChannel implements ChatChannel {
  url = '';
  participantCount = 0;
  operators: string[] = [];

  constructor(
    fields: Fields,
    private readonly request: ChannelRequest,
    private readonly entered: Set<OpenChannel>,
  ) {
    Object.assign(this, fields);
  }

  isOperator = (userId: string) => this.operators.includes(userId);

  async refresh() {
    return Object.assign(this, await this.request('GET', ''));
  }

  /**
   * The channel joins the set only after the service has accepted the request, so a failed attempt
   * leaves no entry.
   */
  async enter() {
    Object.assign(this, await this.request('POST', '/participants'));
    this.entered.add(this);
  }

  async exit() {
    // Removed before the request: even if that fails, the channel no longer counts as entered.
    this.entered.delete(this);
    Object.assign(this, await this.request('DELETE', '/participants'));
  }

  createParticipantListQuery({ limit = 20 }) {
    let start = 0;
    const query = {
      hasNext: true,
      next: async () => {
        const path = `/participants?start=${start}&limit=${limit}`;
        const { items, hasNext } = await this.request('GET', path);
        query.hasNext = hasNext;
        // Moves on by the page size, not by the number of items received: with a limit of 20, the
        // pages start at 0, 20 and 40.
        start += limit;
        return items.map((item: User) => new User(item)) as User[];
      },
    };
    return query;
  }

  createPreviousMessageListQuery({ limit, reverse }: { limit: number; reverse: boolean }) {
    let before: number | undefined;
    const query = {
      hasNext: true,
      load: async () => {
        const path = `/messages?limit=${limit}${before ? `&before=${before}` : ''}`;
        const { items, hasNext } = await this.request('GET', path);
        query.hasNext = hasNext;
        // The position is a message id here, where a group channel uses the creation time. The
        // last item is the oldest one, because the newest is expected first.
        before = items.at(-1)?.messageId;
        const messages: Message[] = items.map((item: Message) => new Message(item));
        return reverse ? messages : messages.reverse();
      },
    };
    return query;
  }

  /** The sender's own message comes with the response, not as an event. */
  sendUserMessage(message: { message: string; customType: string }) {
    const reqId = `${Date.now()}-${Math.random()}`;
    const body = { ...message, reqId };
    // The request starts at once, before the caller can add a listener. Listeners added later
    // still get the result, since they hang on the promise.
    const sending = this.request('POST', '/messages', body).then(sent => new Message(sent));
    const handle: SentMessage = {
      onSucceeded(listener) {
        // The error belongs to `onFailed`; the empty handler keeps this second promise from ending
        // as an unhandled rejection.
        sending.then(listener, () => {});
        return handle;
      },
      onFailed(listener) {
        // The failed message repeats the text and the `reqId` of the request. Its sender is an
        // empty user, because this class doesn't hold the current one.
        sending.catch(error => listener(error, new Message({ ...body, sender: new User({}) })));
        return handle;
      },
    };
    return handle;
  }

  async deleteMessage({ messageId }: ChatMessage) {
    await this.request('DELETE', `/messages/${messageId}`);
  }

  async banUserWithUserId(userId: string, seconds: number) {
    await this.request('POST', '/bans', { userId, seconds });
  }
}
