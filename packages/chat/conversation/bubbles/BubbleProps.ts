import type { GroupMessage } from '~/chatClient/GroupChannel';

/** What each kind of message gets to show itself. */
export interface BubbleProps {
  message: GroupMessage;
  /** The message is only a preview, and can't be pressed. */
  disabled: boolean;
  /** In points, for bubbles with a picture as wide as the column. */
  containerWidth: number;
}
