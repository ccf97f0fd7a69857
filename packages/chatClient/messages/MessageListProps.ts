import type { ReactNode, Ref } from 'react';

/** A user who is so near to the end of a list is reading the newest messages. In points. */
export const nearEnd = 50;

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
  /**
   * With `startsAtTop`: scrolls to new messages if the user is at the end. Set it after the first load,
   * or the list would leave its start.
   */
  followsNew?: boolean;
  /** Shows the newest message at the top, as for a list of prayers. */
  newestFirst?: boolean;
  /** Called when the user comes close to the oldest message. */
  onEndReached?(): void;
  /** Called with the distance to the newest message, in points. */
  onScroll?(distance: number): void;
}
