import type { ReactNode, Ref } from 'react';

export interface MessageListHandle {
  scrollToEnd(): void;
}

export interface MessageListProps<Message> {
  ref?: Ref<MessageListHandle>;
  /** Newest first. The list shows the newest one at the bottom. */
  messages: readonly Message[];
  keyOf(message: Message): string | number;
  renderMessage(message: Message): ReactNode;
  /** Label for screen readers. */
  label: string;
  /** Shown below the newest message. */
  footer?: ReactNode;
  /** Shows the oldest message first, as for a thread. By default the list begins at its end. */
  startsAtTop?: boolean;
  /** Shows the newest message at the top, as for a list of prayers. */
  newestFirst?: boolean;
  /** Called when the user comes close to the oldest message. */
  onEndReached?(): void;
  /** Called with the distance to the newest message, in points. */
  onScroll?(distance: number): void;
}
