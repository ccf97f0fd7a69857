/*
 * Draws a card with a person's picture and name and two actions, to report or to block them. It
 * keeps no state and doesn't pass the person on: `UserPopup` gives it callbacks that close the
 * popup first and then call the handler with the user.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ActionSheetItem, KitAvatar, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { type ChatPerson, pictureOf } from '../../dialogs/ChatPerson';

/**
 * Both actions are shown even if `UserPopup` has no handler for them; a press then only closes the
 * popup.
 */
interface UserActionSheetWebProps {
  user?: ChatPerson;
  onReportUser(): void;
  onBlockUser(): void;
}

/** What can be done about a person. */
export function UserActionSheetWeb({ user, onReportUser, onBlockUser }: UserActionSheetWebProps) {
  const { t } = useTranslation('messaging');
  return user ? (
    <View style={styles.card}>
      <View style={styles.person}>
        <KitAvatar size={64} imageUrl={pictureOf(user)} nickname={user.nickname} />
        <KitText bold fontSize={22} color={KitColors.N900} style={styles.name}>
          {user.nickname}
        </KitText>
      </View>
      <ActionSheetItem
        icon="flag"
        iconSize={20}
        iconColor={KitColors.N900}
        label={t('report')}
        onPress={onReportUser}
      />
      <ActionSheetItem
        icon="block"
        iconSize={20}
        iconColor={KitColors.R500}
        label={t('block')}
        onPress={onBlockUser}
      />
    </View>
  ) : null;
}

/**
 * `flexShrink` lets a long name wrap within the card's 340 instead of pushing past its edge.
 */
const styles = StyleSheet.create({
  card: { minWidth: 240, maxWidth: 340, gap: KitSpacing.xs },
  person: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    marginBottom: KitSpacing.m,
  },
  name: { flexShrink: 1 },
});
