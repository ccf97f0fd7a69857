/*
 * Draws a row of overlapping avatars with a line of first names below, or nothing when no one is
 * left after the blocked people are taken out. The faces and the names are cut at the same limit,
 * and each tells the number of the others.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { blockedUserListSelector } from '~/chatCore/store/chatSelectors';
import { KitAvatar, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { formatFirstNames } from './formatFirstNames';

/**
 * Used for both the faces and the names, so that "+2" in the row agrees with the "+2 others" in
 * the text.
 */
const maxShown = 4;

interface IntroMemberWidgetProps {
  members: readonly (Pick<GroupUser, 'userId' | 'profileUrl'> & { nickname?: string })[];
  /** Also says that the history begins here. */
  beginning?: boolean;
}

/** The faces and first names of the people in a conversation, without those who are blocked. */
export function IntroMemberWidget({ members, beginning }: IntroMemberWidgetProps) {
  const { t } = useTranslation('messaging');
  // The list can be undefined, which gives an empty set and hides nobody.
  const blocked = new Set(useSelector(blockedUserListSelector)?.map(({ userId }) => userId));
  const shown = members.filter(({ userId }) => !blocked.has(userId));
  if (!shown.length) return null;
  // With 6 people left, 4 faces are shown and the circle says +2. With 4 or fewer this is 0 or
  // negative, and there is no circle.
  const rest = shown.length - maxShown;
  return (
    <View style={styles.widget}>
      <View style={styles.faces}>
        {shown.slice(0, maxShown).map(({ userId, nickname, profileUrl }, index) => (
          <KitAvatar
            key={userId}
            border
            size={44}
            nickname={nickname}
            imageUrl={profileUrl}
            style={index > 0 && styles.next}
          />
        ))}
        {rest > 0 && (
          <View style={[styles.rest, styles.next]}>
            <KitText fontSize={14} color={KitColors.N600}>{`+${rest}`}</KitText>
          </View>
        )}
      </View>
      <KitText semiBold center fontSize={15} color={KitColors.N900}>
        {formatFirstNames(
          shown.map(({ nickname = '' }) => nickname),
          maxShown,
        )}
      </KitText>
      {beginning && (
        <KitText center fontSize={13}>
          {t('thisIsTheBeginningOfYourMessageHistory')}
        </KitText>
      )}
    </View>
  );
}

/**
 * The circle is 44 wide like the avatars, and "next" pulls all but the first face 8 over its
 * neighbour.
 */
const styles = StyleSheet.create({
  widget: { alignItems: 'center', gap: KitSpacing.xs, padding: KitSpacing.m },
  faces: { flexDirection: 'row' },
  next: { marginLeft: -8 },
  rest: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: KitColors.N0,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N100,
  },
});
