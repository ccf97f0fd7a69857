import { type ComponentRef, useImperativeHandle, useRef } from 'react';
import type { FlatList } from 'react-native';

import { KitList } from '~/kit/lists/KitList';

import type { MessageListProps } from './MessageListProps';

/** Messages with the newest one at the bottom. New messages don't move the ones on the screen. */
export function MessageList<Message>({
  ref,
  messages,
  keyOf,
  renderMessage,
  label,
  footer,
  startsAtTop = false,
  newestFirst = false,
  onEndReached,
  onScroll,
}: MessageListProps<Message>) {
  const list = useRef<ComponentRef<typeof FlatList<Message>>>(null);
  useImperativeHandle(ref, () => ({
    scrollToEnd() {
      if (startsAtTop) list.current?.scrollToEnd();
      else list.current?.scrollToOffset({ offset: 0 });
    },
  }));
  const end = <>{footer}</>;
  const beginsAtEnd = !startsAtTop && !newestFirst;
  return (
    <KitList
      ref={list}
      aria-label={label}
      inverted={beginsAtEnd}
      data={startsAtTop ? [...messages].reverse() : messages}
      keyExtractor={message => String(keyOf(message))}
      renderItem={({ item }) => renderMessage(item)}
      ListHeaderComponent={beginsAtEnd ? end : undefined}
      ListFooterComponent={beginsAtEnd ? undefined : end}
      initialNumToRender={20}
      onEndReached={onEndReached}
      onEndReachedThreshold={1}
      // someone who reads older messages keeps their place when a new one arrives
      maintainVisibleContentPosition={
        beginsAtEnd ? { minIndexForVisible: 0, autoscrollToTopThreshold: 100 } : undefined
      }
      onScroll={onScroll && (({ nativeEvent }) => onScroll(nativeEvent.contentOffset.y))}
      animationEnabled={false}
      keyboardDismissMode={startsAtTop ? 'interactive' : 'on-drag'}
      keyboardShouldPersistTaps="handled"
    />
  );
}
