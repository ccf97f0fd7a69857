/*
 * Sums up the thread of a message in one line: some of the people, the number of replies and, in
 * browser windows that aren't small, the time of the last one. All of it comes from `threadInfo`,
 * and without that nothing is drawn. The pictures and the number are independent: 10 replies with
 * 2 users in `mostRepliedUsers` show 2 pictures.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import { hostPlatform } from '~/kit/host';
import { KitAvatar, KitText, KitTouchable } from '~/kit/KitComponents';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitRadius, KitSpacing } from '~/kit/tokens';

import { formatLastReply } from './formatLastReply';

interface ThreadSummaryProps {
  message: GroupMessage;
  onPress(): void;
  disabled?: boolean;
}

const maxPeople = 4;

/** Who has replied to a message, and how often. A press opens the thread. */
export function ThreadSummary({ message, onPress, disabled }: ThreadSummaryProps) {
  const { t } = useTranslation('messaging');
  const { sizeClass } = useSizeClass();
  if (!message.threadInfo) return null;
  const { replyCount, lastRepliedAt, mostRepliedUsers = [] } = message.threadInfo;
  // With 6 users the first 4 get a picture and a "+" follows; with exactly 4 there is no "+".
  const people = mostRepliedUsers.slice(0, maxPeople);
  const hasTime = hostPlatform === 'web' && sizeClass !== SizeClass.Small;
  return (
    <KitTouchable onPress={disabled ? undefined : onPress} style={styles.touchable}>
      <View style={styles.line}>
        <View aria-hidden style={styles.people}>
          {people.map(({ userId, profileUrl, nickname }) => (
            <KitAvatar
              key={userId}
              size={24}
              imageUrl={profileUrl}
              nickname={nickname}
              style={styles.person}
            />
          ))}
          {mostRepliedUsers.length > maxPeople && (
            <KitAvatar size={24} nickname="+" style={styles.person} />
          )}
        </View>
        <KitText brandColor semiBold fontSize={12}>
          {t('numReplies', { count: replyCount })}
        </KitText>
        {hasTime && (
          <KitText fontSize={12}>
            {t('lastReply', { time: formatLastReply(lastRepliedAt) })}
          </KitText>
        )}
      </View>
    </KitTouchable>
  );
}

/**
 * Used twice with opposite signs: each picture moves 6 to the left, over the one before it, and
 * the padding of the row makes up for the first, which would stick out otherwise. Four pictures of
 * 24 are then 24 + 3 × 18 = 78 wide.
 */
const overlap = 6;

const styles = StyleSheet.create({
  touchable: { marginTop: KitSpacing.xs, borderRadius: KitRadius.m },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    minHeight: 32,
    paddingRight: KitSpacing.s,
  },
  people: { flexDirection: 'row', paddingLeft: overlap },
  person: { marginLeft: -overlap },
});
