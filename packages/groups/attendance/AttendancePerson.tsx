/*
 * Draws one row of an attendance list: avatar, name, an optional subtitle, at most one badge, and
 * at the end whatever the caller passes as children. It keeps no state and handles no press, so
 * the list around it decides what a row does: the summary passes a subtitle, the form a check box.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitBadge, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { AttendanceRow } from './attendanceRows';

interface AttendancePersonProps {
  row: AttendanceRow;
  subtitle?: string;
  children?: ReactNode;
}

/** A member of the group in a list of who came. */
export function AttendancePerson({ row, subtitle, children }: AttendancePersonProps) {
  const { t } = useTranslation(['groups', 'messaging']);
  const { user } = useShellContext();
  // Someone who has left gets just that badge, even if `isManager` is true as well, because
  // `hasLeft` is tested first when the text is chosen.
  const { id, name, photo, isManager, hasLeft } = row;
  return (
    <View style={styles.row}>
      <KitAvatar size={44} imageUrl={photo} nickname={name} />
      <View style={styles.texts}>
        <KitText color={KitColors.N900}>
          {id === user?.id ? t('messaging:nameWithYou', { name }) : name}
        </KitText>
        {subtitle ? <KitText fontSize={14}>{subtitle}</KitText> : null}
        {(hasLeft || isManager) && (
          <View style={styles.badge}>
            <KitBadge
              text={t(hasLeft ? 'groups:labelNoLongerInGroup' : 'groups:labelGroupManager')}
              textStyle={{ textTransform: 'none' }}
            />
          </View>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 76,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  texts: { flex: 1, gap: 2 },
  badge: { flexDirection: 'row' },
});
