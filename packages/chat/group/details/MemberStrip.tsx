import { StyleSheet, View } from 'react-native';

import { MemberRole } from '~/chatCore/messagingEnums';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitAvatar, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

const size = 54;

const byRoleAndName = (one: ChannelMember, other: ChannelMember) =>
  Number(other.role === MemberRole.Operator) - Number(one.role === MemberRole.Operator) ||
  one.nickname.localeCompare(other.nickname);

interface MemberStripProps {
  members: readonly ChannelMember[];
  /** The signed-in user, on whom a press has no effect. */
  userId?: string;
  onPress(member: ChannelMember): void;
}

/** The faces of a group, the managers first. */
export const MemberStrip = ({ members, userId, onPress }: MemberStripProps) => (
  <KitList
    horizontal
    animationEnabled={false}
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    data={[...members].sort(byRoleAndName)}
    keyExtractor={member => member.userId}
    renderItem={({ item: member }) => {
      const { nickname, profileUrl, _embedded } = member;
      return (
        <KitTouchable
          onPress={member.userId === userId ? undefined : () => onPress(member)}
          underlayColor="transparent"
          borderRadius={KitRadius.m}
          style={styles.cell}>
          <View style={styles.member}>
            <KitAvatar
              size={size}
              nickname={nickname}
              imageUrl={profileUrl || _embedded?.['chat-user']?.profile_url}
            />
            <KitText center fontSize={12} lineHeight={15} numberOfLines={2} color={KitColors.N900}>
              {nickname}
            </KitText>
          </View>
        </KitTouchable>
      );
    }}
  />
);

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  cell: { marginRight: KitSpacing.l },
  member: { width: size, gap: KitSpacing.xs },
});
