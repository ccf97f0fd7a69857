/*
 * Chooses between three drawings of a conversation: the faces of its people, its cover, or a plain
 * channel icon. The faces are placed by a table that is looked up by their number, within a box of
 * fixed size.
 */
import { useSelector } from 'react-redux';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitAvatar, KitIconCircle } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { ChannelType } from '../messagingEnums';
import { userSelector } from '../store/chatSelectors';
import { isPlatformImage } from './isPlatformImage';

/**
 * The offsets in `places` count on this size: of two pictures, the second starts at 12 and is 24
 * wide, which ends at 36. Change them together.
 */
const size = 36;

interface ChannelAvatarProps {
  channel: GroupChannel;
  /** Diameter in points. A direct conversation always has 36. */
  customSize?: number;
}

/** The picture of a conversation: its cover, or the people in it. */
export function ChannelAvatar({ channel, customSize = size }: ChannelAvatarProps) {
  // Comes first, so a cover never replaces the faces. `customSize` isn't passed on, because the
  // table has no other scale.
  if (channel.customType === ChannelType.Direct) return <DirectChannelAvatar channel={channel} />;
  // A cover from any other host is not loaded; the icon below stands in for it.
  if (isPlatformImage(channel.coverUrl))
    return <KitAvatar size={customSize} imageUrl={channel.coverUrl} nickname="" />;
  return (
    <KitIconCircle
      name="channel"
      size={20}
      color={KitColors.N0}
      circleSize={customSize}
      backgroundColor={KitColors.N200}
    />
  );
}

/** The places of the people's pictures, by how many are shown. */
const places: Record<number, { diameter: number; at: ViewStyle[] }> = {
  1: { diameter: 36, at: [{ left: 0, top: 0 }] },
  2: {
    diameter: 24,
    at: [
      { left: 0, top: 0 },
      { left: 12, top: 12 },
    ],
  },
  3: {
    diameter: 16,
    at: [
      { left: 10, top: 2 },
      { right: 0, bottom: 0 },
      { left: 0, bottom: 0 },
    ],
  },
  4: {
    diameter: 16,
    at: [
      { left: 0, top: 0 },
      { right: 0, top: 0 },
      { right: 0, bottom: 0 },
      { left: 0, bottom: 0 },
    ],
  },
};

/** The pictures of the other people in a direct conversation, four at most. */
export function DirectChannelAvatar({ channel: { members } }: Pick<ChannelAvatarProps, 'channel'>) {
  const user = useSelector(userSelector);
  // Someone alone in the conversation stays in the list even if it is the user, or there would be
  // no face to show.
  const others =
    members.length === 1 ? members : members.filter(({ userId }) => userId !== user?.userId);
  // Numbers without an entry use the layout for four. With five others, the first four are drawn
  // and the fifth is left out; places without a person get an avatar without picture or name.
  const { diameter, at } = places[others.length] ?? places[4];
  return (
    <View style={styles.box}>
      {at.map((place, index) => (
        <View key={index} style={[styles.person, place]}>
          <KitAvatar
            size={diameter}
            imageUrl={others[index]?.profileUrl}
            nickname={others[index]?.nickname}
            border={diameter === 24}
            style={styles.background}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: size, height: size },
  person: { position: 'absolute' },
  background: { backgroundColor: KitColors.N200 },
});
