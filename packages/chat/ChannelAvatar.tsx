/*
 * Draws the picture of a conversation inside a square of 36. A direct conversation is composed
 * from the avatars of its members, laid out by a table that depends on how many are shown. Other
 * conversations have one picture: their cover if `isPlatformImage` accepts its URL, otherwise an
 * icon in a circle.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { ChannelType } from '~/chatCore/messagingEnums';
import { userSelector } from '~/chatCore/store/chatSelectors';
import { KitAvatar, KitIconCircle } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

import { isPlatformImage } from './isPlatformImage';

type Channel = Pick<GroupChannel, 'customType' | 'members' | 'coverUrl'>;

const size = 36;

interface ChannelAvatarProps {
  channel: Channel;
  /** Changes only the picture of a group. */
  customSize?: number;
}

/** The picture of a conversation. Screen readers skip it, because its name is beside it. */
export const ChannelAvatar = (props: ChannelAvatarProps) => (
  <View aria-hidden>
    <Picture {...props} />
  </View>
);

function Picture({ channel, customSize = size }: ChannelAvatarProps) {
  // Comes first, so a direct conversation shows its members even if it has a cover.
  if (channel.customType === ChannelType.Direct) return <DirectChannelAvatar channel={channel} />;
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

interface Place {
  size: number;
  left: number;
  top: number;
}

/**
 * 36 - 16 = 20: an avatar of 16 placed there ends exactly at the edge of the box. Half of it, 10,
 * centres the avatar.
 */
const end = size - 16;

/** Where the avatars are, by their number. */
const places: Record<number, Place[]> = {
  1: [{ size, left: 0, top: 0 }],
  2: [
    { size: 24, left: 0, top: 0 },
    { size: 24, left: 12, top: 12 },
  ],
  3: [
    { size: 16, left: end / 2, top: 2 },
    { size: 16, left: end, top: end },
    { size: 16, left: 0, top: end },
  ],
  4: [
    { size: 16, left: 0, top: 0 },
    { size: 16, left: end, top: 0 },
    { size: 16, left: end, top: end },
    { size: 16, left: 0, top: end },
  ],
};

/** The other members of a direct conversation, up to four of them. */
export function DirectChannelAvatar({ channel }: { channel: Pick<Channel, 'members'> }) {
  const user = useSelector(userSelector);
  const { members } = channel;
  const others = members.filter(({ userId }) => userId !== user?.userId);
  // Someone alone in a conversation is shown themselves, since without them no one would be left.
  const shown = members.length === 1 ? members : others;
  // Five others have no layout of their own and take the one for four, so the fifth is not drawn.
  // Avatars of 24 get a border because two of them overlap, from 12 to 24.
  return (
    <View style={styles.box}>
      {(places[shown.length] ?? places[4]).map((place, index) => (
        <View key={index} style={[styles.place, { left: place.left, top: place.top }]}>
          <KitAvatar
            size={place.size}
            imageUrl={shown[index]?.profileUrl}
            nickname={shown[index]?.nickname}
            border={place.size === 24}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: size, height: size, borderRadius: KitRadius.xl },
  place: { position: 'absolute' },
});
