import { authEvents } from '~/auth/authEvents';
import type {
  ChatChannel,
  ChatMessage,
  MessageQuery,
  ParticipantQuery,
} from '~/chatClient/ChatClient';
import { currentChatClient, getChatClient } from '~/chatClient/chatClients';
import { wait } from '~/kit/utilities/wait';

const banSeconds = 86_400;

const client = () => currentChatClient('liveChat');

const sbIsConnected = () => Boolean(client()?.currentUser) && client()?.connectionState === 'OPEN';

/** Whether the chat service has refused to let a user enter who was removed from the channel. */
export const isBan = ({ message }: Error) => message.includes('User is banned');

/** What the live chat does with the chat service. */
export const openChannelFunctions = {
  sbIsConnected,
  sbInitialize: (appId: string) => getChatClient('liveChat', appId),

  async sbConnect(userId: string, token: string) {
    return client()?.connect(userId, token);
  },

  /** Also cancels a connection that is still opening. */
  async sbDisconnect() {
    await client()
      ?.disconnect()
      .catch(() => {});
  },

  async sbEnterOpenChannel(url: string) {
    if (!sbIsConnected()) throw new Error('Not connected');
    const channel = await client()!.openChannel.getChannel(url);
    await channel.enter();
    return channel;
  },

  sbRefreshChannel: (channel: ChatChannel) => channel.refresh(),

  sbGetParticipantsList: (query: ParticipantQuery) => query.next(),

  sbLoadMessages: async (query: MessageQuery) => (query.hasNext ? query.load() : []),

  /** Returns nothing while there is no connection. */
  sbSendMessage(channel: ChatChannel, message: string, customType = 'text') {
    return sbIsConnected() ? channel.sendUserMessage({ message, customType }) : undefined;
  },

  /**
   * The SDK also reports a failure when only the response was lost. This returns those messages that the
   * service has, by the ids of their requests.
   */
  async sbFindArrived(channel: ChatChannel, reqIds: readonly string[]) {
    for (let seconds = 0; !sbIsConnected() && seconds < 5; seconds++) await wait(1000);
    // in a lively chat, many people have written something since
    const query = channel.createPreviousMessageListQuery({ limit: 100, reverse: true });
    return (await query.load()).filter(({ reqId }) => reqId && reqIds.includes(reqId));
  },

  sbDeleteMessage: (channel: ChatChannel, message: ChatMessage) => channel.deleteMessage(message),

  async sbBanUser(userId: string, channel: ChatChannel) {
    await channel.banUserWithUserId(userId, banSeconds);
    return userId;
  },
};

// browsers keep the connection after people have left the page, but not after a sign-out
authEvents.listen('UserLeft', () => void openChannelFunctions.sbDisconnect(), 'liveChat');
