import type { ReactNode } from 'react';

import { MessagePressable } from '~/chatClient/messages/MessagePressable';

import { useChatContext } from '../ChatContext';

/** Opens the menu of a message by a long press anywhere on it. */
export function MessageWrapper({
  disabled,
  children,
}: {
  disabled?: boolean;
  children: ReactNode;
}) {
  const { handleSelectingMessage } = useChatContext();
  return (
    <MessagePressable onLongPress={disabled ? undefined : handleSelectingMessage}>
      {children}
    </MessagePressable>
  );
}
