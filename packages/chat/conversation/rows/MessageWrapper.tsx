import type { ReactNode } from 'react';

import { MessagePressable } from '~/chatClient/messages/MessagePressable';
import { hostPlatform } from '~/kit/host';

import { useChatContext } from '../ChatContext';
import { WithMenuButton } from './WithMenuButton';

interface MessageWrapperProps {
  disabled?: boolean;
  children: ReactNode;
}

/** Opens the menu of a message: by a long press anywhere on it, and on websites also by a button. */
export function MessageWrapper({ disabled, children }: MessageWrapperProps) {
  const { handleSelectingMessage } = useChatContext();
  if (disabled) return <MessagePressable>{children}</MessagePressable>;
  const message = (
    <MessagePressable isPressable onLongPress={handleSelectingMessage}>
      {children}
    </MessagePressable>
  );
  if (hostPlatform !== 'web') return message;
  return <WithMenuButton openMenu={handleSelectingMessage}>{message}</WithMenuButton>;
}
