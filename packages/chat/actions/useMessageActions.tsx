import type { ReactNode } from 'react';

import type { GroupChannel, GroupMessage, GroupUser } from '~/chatClient/GroupChannel';

import type { ChatContextValue } from '../conversation/ChatContext';

/** What people can do with the messages of a conversation. */
export interface MessageActions {
  /** The handlers for the presses on a message. */
  rowHandlers(message: GroupMessage): Omit<ChatContextValue, 'repliedMessage' | 'answeredPrayer'>;
  onReport?(user: GroupUser): void;
  onBlock?(user: GroupUser): void;
  /** The message whose text the user is changing. */
  editedMessage?: GroupMessage;
  cancelEditing(): void;
  /** Saves the text of the edited message. Resolves to whether that worked. */
  confirmEditing(text: string): Promise<boolean>;
  /** The menu of a message, and all dialogs. */
  overlays?: ReactNode;
}

interface Conversation {
  channel: GroupChannel | null;
  isThread: boolean;
}

export const useMessageActions = (_conversation: Conversation): MessageActions => ({
  rowHandlers: () => ({}),
  cancelEditing() {},
  confirmEditing: async () => false,
});
