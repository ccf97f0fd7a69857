import type { ChatRootState } from '../store/chatStore';

/** What a message carries besides its text, as JSON in its `data`. Each kind has its own fields. */
export interface MessageData {
  /** The id of the first message of the thread that this message replies to. */
  replyId?: number;
  /** The reply was also sent to the channel: there are two messages. */
  sentToChannel?: true;
  /** This is the message in the channel, not the one in the thread. */
  inChannel?: true;

  /** Photos and GIFs: the width divided by the height. */
  ratio?: string;
  /** GIFs: the address. */
  uri?: string;

  /** Polls: the answers to choose from. A vote is a reaction with the key "{poll}-{INDEX}". */
  options?: string[];

  /** Prayers that report an answer: the id of the prayer request. */
  answeredId?: number;
  /** Prayer requests that were answered. */
  isAnswered?: true;

  /** Bible passages. */
  osis?: string;
  displayReference?: string;
  versionId?: string;

  /** Media items. */
  id?: string;
  image?: string;
  title?: string;
  description?: string;
  speaker?: string;

  /** Group events: the record of the groups service. */
  groupEvent?: Record<string, unknown>;

  // only read
  bannerImageUrl?: string;
  adminSenderName?: string;
}

/** The data of a message. Empty if it can't be read. */
export function readMessageData({ data }: { data?: string }): MessageData {
  try {
    const parsed = JSON.parse(data ?? '');
    return parsed && typeof parsed === 'object' ? parsed : {};
  } catch {
    return {};
  }
}

/** The data of a reply. By default it answers the open thread. Empty outside a thread. */
export function initMessageData(
  getState: () => ChatRootState,
  replyId?: number,
  sentToChannel?: boolean,
): MessageData {
  const { chat } = getState();
  const parentId = replyId || chat.parentMessageId;
  if (!parentId) return {};
  const isInChannelToo = sentToChannel || chat.sendToChannel;
  return { replyId: parentId, ...(isInChannelToo && { sentToChannel: true }) };
}

interface MessageParams {
  parentMessageId?: number;
  data?: string;
}

/** Adds the data to a message that is about to be sent. JSON that can't be read is left out. */
export function addDataParams<Params extends object>(
  params: Params,
  data?: MessageData | string,
): Params & MessageParams {
  if (!data) return params;
  try {
    const fields: MessageData = typeof data === 'string' ? JSON.parse(data) : data;
    return {
      ...params,
      ...(fields.replyId && !fields.inChannel && { parentMessageId: fields.replyId }),
      data: JSON.stringify(fields),
    };
  } catch {
    return params;
  }
}
