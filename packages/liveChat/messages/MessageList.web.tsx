import { type CSSProperties, type KeyboardEvent, useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';

import type { ChatMessage } from '~/chatClient/ChatClient';

import { LiveChatMessage } from './LiveChatMessage';
import type { MessageListProps } from './MessageList';

/**
 * React Native's inverted list turns everything upside down, also for the mouse wheel, the keyboard
 * and screen readers. Here the messages are in the order in which people read them, and the browser
 * keeps the list at its end.
 */
export function MessageList({ messages, onEndReached }: MessageListProps) {
  const { t } = useTranslation('liveChat');
  const list = useRef<HTMLDivElement>(null);
  const start = useRef<HTMLDivElement>(null);
  const loadOlder = useEffectEvent(onEndReached);

  // observed again after each page, because the start may still be near
  const oldest = messages.at(-1)?.messageId;
  useEffect(() => {
    const observer = new IntersectionObserver(
      ([{ isIntersecting }]) => isIntersecting && loadOlder(),
      {
        root: list.current,
        rootMargin: '30%',
      },
    );
    observer.observe(start.current!);
    return () => observer.disconnect();
  }, [oldest]);

  return (
    <div
      ref={list}
      role="log"
      aria-label={t('chatHeaderTitle')}
      tabIndex={0}
      onKeyDown={moveFocus}
      style={styles.list}>
      <div>
        <div ref={start} />
        {[...messages].reverse().map(message => (
          <Row key={message.messageId} message={message} />
        ))}
      </div>
    </div>
  );
}

/** A component of its own, so that a new message doesn't re-render the others. */
const Row = ({ message }: { message: ChatMessage }) => (
  <div style={styles.row}>
    <LiveChatMessage message={message} />
  </div>
);

/** For operators, whose messages have a menu, the arrow keys go from message to message. */
function moveFocus(event: KeyboardEvent<HTMLDivElement>) {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  const messages = Array.from(event.currentTarget.querySelectorAll<HTMLElement>('[aria-haspopup]'));
  if (!step || !messages.length) return;
  event.preventDefault(); // the browser scrolls to the focused message
  const current = messages.indexOf(document.activeElement as HTMLElement);
  const next = current < 0 ? messages.length - 1 : current + step;
  messages[next]?.focus();
}

const styles: Record<string, CSSProperties> = {
  list: {
    display: 'flex',
    flexDirection: 'column-reverse', // the scroll position counts from the end
    flex: 1,
    minHeight: 0,
    overflowY: 'auto',
    contain: 'strict', // what people type doesn't cause a new layout of the messages
  },
  // the browser skips the layout of distant messages; it estimates their height
  row: { contentVisibility: 'auto', containIntrinsicHeight: 'auto 62px' },
};
