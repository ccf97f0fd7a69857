/*
 * Chooses the component for a message by its customType and tells it how wide the column is. A
 * type that the table lacks is shown as UnsupportedMessage, which is also the fallback given to
 * the ItemBoundary around the bubble.
 */
import type { ComponentType } from 'react';
import { View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import type { MessageType } from '~/chatCore/messagingEnums';
import { ItemBoundary } from '~/kit/lists/ItemBoundary';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';

import { PhotoMessage } from '../photos/PhotoMessage';
import { PollMessage } from '../polls/PollMessage';
import { AnnouncementMessage } from './AnnouncementMessage';
import { BibleMessage } from './BibleMessage';
import type { BubbleProps } from './BubbleProps';
import { FileMessage } from './FileMessage';
import { GroupEventMessage } from './GroupEventMessage';
import { MediaMessage } from './MediaMessage';
import { PrayerMessage } from './PrayerMessage';
import { TextMessage } from './TextMessage';
import { UnsupportedMessage } from './UnsupportedMessage';

/**
 * The entries are optional, so a MessageType without one still compiles and is shown as
 * unsupported.
 */
const bubbles: { [Type in MessageType]?: ComponentType<BubbleProps> } = {
  text: TextMessage,
  prayer: PrayerMessage,
  bible: BibleMessage,
  media: MediaMessage,
  file: FileMessage,
  gif: PhotoMessage,
  photo: PhotoMessage,
  poll: PollMessage,
  announcement: AnnouncementMessage,
  groupevent: GroupEventMessage,
};

const wideColumn = 470;

/** What a message says or shows. */
export function MessageContent({
  message,
  disabled = false,
}: {
  message: GroupMessage;
  disabled?: boolean;
}) {
  const { sizeClass, windowWidth } = useSizeClass();
  const isSmall = sizeClass === SizeClass.Small;
  const maxWidth = isSmall ? 0.8 * windowWidth : wideColumn;
  // In a small window 400 points wide, maxWidth is 320 and containerWidth is 320 + 75 = 395, so
  // the width passed to the bubble exceeds the box around it. In larger windows both are 470.
  const containerWidth = isSmall ? Math.round(maxWidth) + 75 : wideColumn;
  // A plain lookup would also find inherited members: a customType of "constructor" would return a
  // function of Object.prototype, and React would try to render it. The check for an own key also
  // justifies the assertion below.
  const Bubble = Object.hasOwn(bubbles, message.customType)
    ? bubbles[message.customType as MessageType]!
    : UnsupportedMessage;
  return (
    <View style={{ maxWidth, width: '100%', alignItems: 'flex-start' }}>
      <ItemBoundary item={message} label="message" fallback={<UnsupportedMessage />}>
        <Bubble message={message} disabled={disabled} containerWidth={containerWidth} />
      </ItemBoundary>
    </View>
  );
}
