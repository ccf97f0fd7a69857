/*
 * Shows members in a scrolling panel that sits on top of the composer, one row for each. It holds
 * no state: the parent decides who is in the list, and a press on a row hands that member back
 * through mentionMember. The parent then changes the text, and with it the list.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';

import { userSelector } from '~/chatCore/store/chatSelectors';
import type { ChannelMember } from '~/chatCore/store/records';
import { KitAvatar, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { ArrowKeyGroup } from '~/kit/touch/ArrowKeyGroup';

interface MentionListProps {
  /**
   * Without a list, or with an empty one, nothing is shown.
   */
  list?: ChannelMember[];
  mentionMember(member: ChannelMember): void;
}

/**
 * On the web this becomes the id of the panel's element, so code outside of React can find it.
 */
export const mentionListId = 'mention-list';

/** The people whom the user may want to mention, above the field. */
export function MentionList({ list = [], mentionMember }: MentionListProps) {
  // Stays above the early return, because hooks must run in the same order at every render.
  const { width } = useWindowDimensions();
  if (!list.length) return null;
  // The rows take presses while the keyboard is open; otherwise the first press could merely close
  // it. A window up to 370 wide gets a lower panel, 125 instead of 225.
  return (
    <View nativeID={mentionListId} style={[styles.panel, KitShadow.l]}>
      <ScrollView keyboardShouldPersistTaps="always" style={{ maxHeight: width > 370 ? 225 : 125 }}>
        <ArrowKeyGroup>
          {list.map(member => (
            <MentionListRow key={member.id} member={member} onPress={mentionMember} />
          ))}
        </ArrowKeyGroup>
      </ScrollView>
    </View>
  );
}

interface MentionListRowProps {
  member: ChannelMember;
  onPress(member: ChannelMember): void;
}

function MentionListRow({ member, onPress }: MentionListRowProps) {
  const { t } = useTranslation('messaging');
  const { nickname, profileUrl, userId } = member;
  // The user can be in the list too, and is then marked as such beside the name. With nobody
  // signed in, no row is marked.
  const isUser = useSelector(userSelector)?.userId === userId;
  return (
    <KitTouchable noRadius onPress={() => onPress(member)}>
      <View style={styles.row}>
        <KitAvatar size={36} nickname={nickname} imageUrl={profileUrl} />
        <KitText black numberOfLines={1} style={styles.name}>
          {isUser ? t('nameWithYou', { name: nickname }) : nickname}
        </KitText>
      </View>
    </KitTouchable>
  );
}

/**
 * A bottom of 100% puts the panel's lower edge at the top of its parent, so it grows upwards over
 * the messages and the field stays where it is.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    bottom: '100%',
    alignSelf: 'center',
    zIndex: 1,
    width: '80%',
    overflow: 'hidden',
    borderTopLeftRadius: KitRadius.l,
    borderTopRightRadius: KitRadius.l,
    backgroundColor: KitColors.N0,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.m,
  },
  name: { flex: 1 },
});
