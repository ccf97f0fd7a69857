/*
 * Draws one person as a row of avatar, name and icon button, and holds no state. A press on the
 * button hands the whole user object back through `onUserEditPress`. The row unblocks nobody
 * itself, so the parent decides what follows.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { KitAvatar, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface BlockedUserListRowProps {
  user: GroupUser;
  onUserEditPress(user: GroupUser): void;
}

export function BlockedUserListRow({ user, onUserEditPress }: BlockedUserListRowProps) {
  const { t } = useTranslation('messaging');
  return (
    <View style={styles.row}>
      <KitAvatar size={36} nickname={user.nickname} imageUrl={user.profileUrl} />
      <KitText fontSize={16} color={KitColors.N900} style={styles.name}>
        {user.nickname}
      </KitText>
      <KitTouchableIcon
        name="action-h"
        size={22}
        buttonSize={35}
        color={KitColors.N400}
        aria-label={`${t('unblockUser')}: ${user.nickname}`}
        onPress={() => onUserEditPress(user)}
      />
    </View>
  );
}

/**
 * `flex: 1` gives the name the width that the avatar and the button leave, which keeps the button
 * at the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m, minHeight: 56 },
  name: { flex: 1 },
});
