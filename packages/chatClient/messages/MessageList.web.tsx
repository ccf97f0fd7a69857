import {
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
} from 'react';

import { ItemBoundary } from '~/kit/lists/ItemBoundary';

import { ignoreMouseWhileScrolling } from './ignoreMouse';
import { keepPlace } from './keepPlace';
import { type MessageListProps, nearEnd } from './MessageListProps';
import { keepOneTabStop } from './tabStops';

/** A smooth scroll to the end takes no longer. */
const scrollMs = 1000;

/**
 * React Native's inverted list turns everything upside down, also for the mouse wheel, the keyboard
 * and screen readers. Here the messages are in the order in which people read them, and the browser
 * keeps the list at its end.
 */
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
  const list = useRef<HTMLDivElement>(null);
  const start = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const cover = useRef<HTMLDivElement>(null);
  const scrolledAt = useRef(0);
  useImperativeHandle(ref, () => ({
    scrollToEnd() {
      const { scrollHeight } = list.current!;
      scrolledAt.current = Date.now();
      list.current!.scrollTo({ top: startsAtTop ? scrollHeight : 0, behavior: 'smooth' });
    },
  }));
  useEffect(() => keepOneTabStop(list.current!), []);
  useEffect(() => ignoreMouseWhileScrolling(list.current!, cover.current!), []);

  const beginsAtEnd = !startsAtTop && !newestFirst;
  const follows = followsNew || beginsAtEnd;
  /** `scrollTop` is 0 or negative in a list that begins at its end. */
  const getDistance = ({ scrollTop, scrollHeight, clientHeight }: HTMLDivElement) =>
    beginsAtEnd ? -scrollTop : scrollHeight - clientHeight - scrollTop;

  // browsers only follow new messages in a list that begins at its end, and only if it is exactly there
  const isAtEnd = useRef(false);
  const newest = messages.length ? keyOf(messages[0]) : undefined;
  const follow = useEffectEvent(() => {
    const element = list.current!;
    if (isAtEnd.current) element.scrollTo({ top: beginsAtEnd ? 0 : element.scrollHeight });
    isAtEnd.current = getDistance(element) < nearEnd;
  });
  useEffect(() => {
    if (follows) follow();
  }, [newest, follows]);

  useEffect(() => {
    const isReading = () => !isAtEnd.current && Date.now() - scrolledAt.current > scrollMs;
    return beginsAtEnd ? keepPlace(list.current!, content.current!, isReading) : undefined;
  }, [beginsAtEnd]);

  function handleScroll(element: HTMLDivElement) {
    const distance = getDistance(element);
    isAtEnd.current = distance < nearEnd;
    onScroll?.(distance);
  }

  // a new observer after each page: the first message may still be near enough to load another one
  const loadOlder = useEffectEvent(() => onEndReached?.());
  const oldest = messages.length ? keyOf(messages.at(-1)!) : undefined;
  useEffect(() => {
    const observer = new IntersectionObserver(
      // the last entry: a fast scroll to the start can add one before the browser has sent the first
      entries => entries.at(-1)!.isIntersecting && loadOlder(),
      { root: list.current, rootMargin: '100%' },
    );
    observer.observe(start.current!);
    return () => observer.disconnect();
  }, [oldest]);

  const rows = newestFirst ? messages : [...messages].reverse();
  return (
    <div
      ref={list}
      role="log"
      aria-label={label}
      tabIndex={0}
      onKeyDown={moveFocus}
      onScroll={event => handleScroll(event.currentTarget)}
      style={{ ...styles.list, flexDirection: beginsAtEnd ? 'column-reverse' : 'column' }}>
      <div style={styles.messages}>
        {!newestFirst && <div ref={start} />}
        <div ref={content}>
          {rows.map(message => (
            <ItemBoundary key={keyOf(message)} item={message} label="message row">
              <Row message={message} renderMessage={renderMessage} />
            </ItemBoundary>
          ))}
        </div>
        {newestFirst && <div ref={start} />}
        {footer}
        <div ref={cover} hidden style={styles.cover} />
      </div>
    </div>
  );
}

/** A component of its own, so that a new message doesn't re-render the others. */
const Row = <Message,>(props: { message: Message; renderMessage(message: Message): ReactNode }) => (
  <div style={styles.row}>{props.renderMessage(props.message)}</div>
);

/** The arrow keys go from message to message. */
function moveFocus(event: KeyboardEvent<HTMLDivElement>) {
  const step = { ArrowUp: -1, ArrowDown: 1 }[event.key];
  const messages = Array.from(event.currentTarget.querySelectorAll<HTMLElement>('[data-message]'));
  if (!step || !messages.length) return;
  event.preventDefault(); // the browser scrolls to the focused message
  const current = messages.findIndex(message => message.contains(document.activeElement));
  const next = current < 0 ? messages.length - 1 : current + step;
  messages[next]?.focus();
}

const styles: Record<string, CSSProperties> = {
  list: {
    display: 'flex',
    flex: 1,
    minHeight: 0,
    overflowY: 'auto',
    contain: 'strict', // typing in the field below doesn't cause a new layout of the messages
    willChange: 'scroll-position', // otherwise some browsers paint all visible messages in each frame
  },
  messages: { position: 'relative' },
  cover: { position: 'absolute', inset: 0, zIndex: 1 },
  // not `contentVisibility: 'auto'`: people who scroll back would wait for the layout of each message
  row: { contain: 'content' },
};
