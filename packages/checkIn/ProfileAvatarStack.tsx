/*
 * Lays avatars out in an overlapping row, with the overlap made of the margin and the border
 * together.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitAvatar } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import type { PeopleProfile } from '~/service/PeopleService';

import { getFullName } from './households';

interface ProfileAvatarStackProps {
  users: Pick<PeopleProfile, 'id' | 'first_name' | 'last_name' | '_embedded'>[];
  size?: number;
  /** Negative, so that the pictures overlap. */
  avatarMargin?: number;
  borderColor?: string;
  borderWidth?: number;
  /**
   * Applied last, so a marginLeft in it replaces the one that aligns the row.
   */
  style?: StyleProp<ViewStyle>;
}

/** The pictures of several people in a row. Each one covers a part of that before it. */
export function ProfileAvatarStack({
  users,
  size = KitSpacing.xxl,
  avatarMargin = -KitSpacing.s,
  borderColor,
  borderWidth = 0,
  style,
}: ProfileAvatarStackProps) {
  // A border widens the overlap by its own width: a margin of -8 with a border of 2 gives -10. The
  // row gets +10 in return, which cancels the shift of the first picture and leaves it at the
  // edge.
  const marginLeft = avatarMargin - borderWidth;
  return (
    <View style={[styles.row, { marginLeft: -marginLeft }, style]}>
      {users.map(user => (
        <KitAvatar
          key={user.id}
          size={size}
          nickname={getFullName(user)}
          imageUrl={createImageUrl(user._embedded?.photo?.id)}
          border={borderWidth > 0}
          borderColor={borderColor}
          borderWidth={borderWidth}
          style={{ marginLeft }}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
