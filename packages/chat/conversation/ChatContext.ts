import { createContext, useContext } from 'react';

import type { GroupMessage, GroupUser } from '~/chatClient/GroupChannel';

/** What a screen gives to one message in its list. A press without a handler does nothing. */
export interface ChatContextValue {
  /** Opens the menu of this message. */
  handleSelectingMessage?(): void;
  /** Shows who has reacted with an emoji. */
  handleSelectingReaction?(message: GroupMessage, key: string): void;
  /** Opens the menu of a person. */
  handleSelectingUser?(user: GroupUser): void;
  /** For a reply: the first message of its thread, if it is loaded. */
  repliedMessage?: GroupMessage;
  /** For the answer to a prayer: the prayer request, if it is loaded. */
  answeredPrayer?: GroupMessage;
}

export const ChatContext = createContext<ChatContextValue>({});

export const useChatContext = () => useContext(ChatContext);
