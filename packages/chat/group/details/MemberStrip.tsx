/*
 * Draws a horizontally scrolling row of avatars with names, sorted for display. MemberStrip
 * chooses the layout by page width: narrow pages get the bare list, wide ones the same list with
 * extra padding and a gradient laid over each edge. A press on a face hands the whole member
 * record to the caller's onPress.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { MemberRole } from '~/chatCore/messagingEnums';
import { useIsWide } from '~/chatCore/navigation/useIsWide';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitAvatar, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';

/**
 * Width of the avatar and of the cell around it, so a long nickname wraps below the face, to two
 * lines at most.
 */
const size = 54;
/**
 * Used both for the gradients and for the padding of the wide list. They have to match, so that
 * the first and last face can scroll clear of the fade.
 */
const fadeWidth = 30;
const fade = [KitColors.N0, transparentHexColor(KitColors.N0, 0)] as const;

/**
 * Subtracting the booleans puts operators in front: an operator against a plain member gives 0 - 1
 * = -1. Two of the same kind give 0, which is falsy, so the nickname decides.
 */
const byRoleAndName = (one: ChannelMember, other: ChannelMember) =>
  Number(other.role === MemberRole.Operator) - Number(one.role === MemberRole.Operator) ||
  one.nickname.localeCompare(other.nickname);

interface MemberStripProps {
  members: readonly ChannelMember[];
  /** The signed-in user, on whom a press has no effect. */
  userId?: string;
  onPress(member: ChannelMember): void;
}

/** The faces of a group, the managers first. On wide pages they fade out at both edges. */
export function MemberStrip(props: MemberStripProps) {
  const isWide = useIsWide();
  if (!isWide) return <Members {...props} />;
  return (
    <View>
      <Members {...props} isInset />
      <LinearGradient colors={fade} {...leftToRight} style={[styles.fade, styles.left]} />
      <LinearGradient colors={fade} {...rightToLeft} style={[styles.fade, styles.right]} />
    </View>
  );
}

/**
 * Fractions of the gradient's box, from its left edge to its right one. The first colour of the
 * fade lies at the start, so the solid end is at the outer edge of the strip.
 */
const leftToRight = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };
/**
 * Swaps the two points, which mirrors the fade for the right edge without a second list of
 * colours.
 */
const rightToLeft = { start: leftToRight.end, end: leftToRight.start };

/**
 * Sorts a copy, because sort works in place and the caller's list is readonly.
 */
const Members = ({
  members,
  userId,
  onPress,
  isInset,
}: MemberStripProps & { isInset?: boolean }) => (
  <KitList
    horizontal
    animationEnabled={false}
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={isInset && styles.inset}
    data={[...members].sort(byRoleAndName)}
    keyExtractor={member => member.userId}
    renderItem={({ item: member }) => {
      // An empty profileUrl also falls through to the picture of the embedded chat user, as || is
      // used and not ??.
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

/**
 * The gradients lie on top of the list; without pointerEvents none they would swallow presses on
 * the faces below them.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  inset: { paddingHorizontal: fadeWidth },
  fade: { position: 'absolute', top: 0, bottom: 0, width: fadeWidth, pointerEvents: 'none' },
  left: { left: 0 },
  right: { right: 0 },
  cell: { marginRight: KitSpacing.l },
  member: { width: size, gap: KitSpacing.xs },
});
