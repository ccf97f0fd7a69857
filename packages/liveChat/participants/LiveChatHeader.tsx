/*
 * Shows the title of the chat and, beside it, a pressable area with the number of participants and
 * some overlapping avatars. The parent passes the number and the users separately, so the number
 * can be larger than the list, or appear before any avatar does.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ChatUser } from '~/chatClient/ChatClient';
import { KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';

import { RingedAvatar } from './RingedAvatar';

interface LiveChatHeaderProps {
  /**
   * At 0 the whole area is left out, including the avatars.
   */
  participantCount: number;
  /** The first five are shown. */
  participantsList?: Pick<ChatUser, 'nickname' | 'plainProfileUrl'>[];
  /**
   * Without it the area still appears, but it has no press handler and doesn't change its colour
   * on hover.
   */
  openParticipantsList?(): void;
}

/** The title of the chat, and how many people are in it. */
export function LiveChatHeader({
  participantCount,
  participantsList = [],
  openParticipantsList,
}: LiveChatHeaderProps) {
  const { t } = useTranslation('liveChat');
  return (
    <View style={styles.header}>
      <KitText bold fontSize={20} color={KitColors.N900} role="heading">
        {t('chatHeaderTitle')}
      </KitText>
      {participantCount > 0 && (
        <Hoverable>
          {isHovered => (
            <KitTouchable
              onPress={openParticipantsList}
              underlayColor={KitColors.N100}
              borderRadius={KitRadius.xl}
              style={[styles.viewers, isHovered && openParticipantsList && styles.hovered]}>
              <View style={styles.row}>
                <KitText color={KitColors.N500}>
                  {t('chatHeaderViewer', { count: participantCount })}
                </KitText>
                <View style={styles.avatars} aria-hidden>
                  {participantsList.slice(0, 5).map((user, index) => (
                    <RingedAvatar key={index} user={user} size={24} style={styles.avatar} />
                  ))}
                </View>
              </View>
            </KitTouchable>
          )}
        </Hoverable>
      )}
    </View>
  );
}

/**
 * Each avatar moves left by `KitSpacing.m`, so that it covers part of the one before it. This also
 * moves the first one, towards the number. The left margin of `avatars` makes up for that: s + m -
 * m leaves a gap of s.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    paddingLeft: KitSpacing.l,
    paddingRight: KitSpacing.s,
    borderBottomWidth: 1,
    borderBottomColor: KitColors.N100,
  },
  viewers: { padding: KitSpacing.s, borderRadius: KitRadius.xl },
  hovered: { backgroundColor: KitColors.N50 },
  row: { flexDirection: 'row', alignItems: 'center' },
  avatars: { flexDirection: 'row', marginLeft: KitSpacing.s + KitSpacing.m },
  avatar: { marginLeft: -KitSpacing.m },
});
