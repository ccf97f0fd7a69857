/*
 * Wraps the content of a message in a pressable row, which passes the message to the live chat
 * context when an operator opens its menu.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import type { ChatMessage } from '~/chatClient/ChatClient';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { useLiveChatContext } from '../LiveChatContext';
import { onEnter } from './onEnter';

interface MessagePressableProps {
  message: ChatMessage;
  children: ReactNode;
}

/** For operators, a long press on a message opens its menu. In browsers Enter opens it, too. */
export function MessagePressable({ message, children }: MessagePressableProps) {
  const { isOperator, onMessageSelect } = useLiveChatContext();
  const handleOnLongPress = () => onMessageSelect(message);
  // For others than operators, spreading `false` adds no props. Their rows then lack
  // `aria-haspopup`, the attribute by which the arrow keys of the browser list find messages, so
  // the focus skips them.
  return (
    <Pressable
      disabled={!isOperator}
      onLongPress={handleOnLongPress}
      {...(isOperator && onEnter(handleOnLongPress))}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: KitSpacing.m,
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
    backgroundColor: KitColors.N0,
  },
  pressed: { backgroundColor: KitColors.N50 },
});
