/*
 * Shows messages in a native list that is either inverted, with the newest at offset 0, or in
 * plain order. Layout, size and scroll events store their numbers in a ref, so they cause no
 * render. When the newest key changes, an effect's clean-up compares these numbers, and the next
 * size change scrolls to the end if the user was there.
 */
import { type ComponentRef, useEffect, useImperativeHandle, useRef } from 'react';
import type { FlatList } from 'react-native';

import { KitList } from '~/kit/lists/KitList';

import { type MessageListProps, nearEnd } from './MessageListProps';

/** Messages with the newest one at the bottom. New messages don't move the ones on the screen. */
export function MessageList<Message>({
  ref,
  messages,
  keyOf,
  renderMessage,
  label,
  footer,
  startsAtTop = false,
  followsNew = false,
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

  // in points
  const place = useRef({ height: 0, contentHeight: 0, offset: 0 });
  const isFollowing = useRef(false);
  // Older messages are added behind this one, so loading them doesn't change the key.
  const newest = messages.length ? keyOf(messages[0]) : undefined;
  useEffect(() => {
    if (!followsNew) return;
    // The event handlers change this object in place, so the clean-up reads the latest numbers.
    const view = place.current;
    // runs when another message has come, but before the list reports its new height
    return () => {
      // With a content of 1000, a view of 600 and an offset of 370, 30 points are left, so the
      // list follows.
      isFollowing.current = view.contentHeight - view.height - view.offset < nearEnd;
    };
  }, [newest, followsNew]);

  // The fragment turns any node, even a string, into an element, which the list accepts as its
  // header or footer. An inverted list shows its header at the bottom.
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
      onLayout={({ nativeEvent }) => {
        place.current.height = nativeEvent.layout.height;
      }}
      onContentSizeChange={(_, contentHeight) => {
        place.current.contentHeight = contentHeight;
        if (isFollowing.current) list.current?.scrollToEnd();
        // One new message allows one scroll. Without this, a row that grows later would pull the
        // user to the end.
        isFollowing.current = false;
      }}
      onScroll={({ nativeEvent }) => {
        place.current.offset = nativeEvent.contentOffset.y;
        onScroll?.(nativeEvent.contentOffset.y);
      }}
      animationEnabled={false}
      keyboardDismissMode={startsAtTop ? 'interactive' : 'on-drag'}
      keyboardShouldPersistTaps="handled"
    />
  );
}
