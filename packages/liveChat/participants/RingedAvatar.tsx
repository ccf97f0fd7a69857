/*
 * Draws an avatar inside a round border, and lets the caller add styles, such as the negative
 * margin with which the header makes avatars overlap.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { ChatUser } from '~/chatClient/ChatClient';
import { KitAvatar } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

interface RingedAvatarProps {
  user: Pick<ChatUser, 'nickname' | 'plainProfileUrl'>;
  /**
   * The size without the ring, which adds 2 on each side: 24 becomes 28.
   */
  size: number;
  style?: StyleProp<ViewStyle>;
}

/** An avatar in a white ring, which separates it from avatars that it overlaps. */
export const RingedAvatar = ({ user, size, style }: RingedAvatarProps) => (
  <View style={[styles.ring, style]}>
    <KitAvatar imageUrl={user.plainProfileUrl} nickname={user.nickname} size={size} />
  </View>
);

const styles = StyleSheet.create({
  ring: {
    borderWidth: 2,
    borderColor: KitColors.N0,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N0,
  },
});
