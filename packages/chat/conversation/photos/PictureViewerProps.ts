import type { GroupMessage } from '~/chatClient/GroupChannel';

export interface PictureViewerProps {
  isVisible: boolean;
  onClose(): void;
  message: GroupMessage;
  address: string;
  /** The size of the picture in the list. */
  size: { width: number; height: number };
}
