/*
 * Provides the bordered box that several kinds of messages are drawn in: an optional title row,
 * then the children. The caller's style comes last and so wins over the card's own. BibleMessage
 * uses this to set a maxHeight, and the hidden overflow then cuts off what doesn't fit.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

interface CardProps {
  /**
   * Shows only together with a title, because it is drawn inside the title row.
   */
  icon?: IconName;
  /**
   * Undefined leaves the row out, while an empty string still renders it with its margin.
   */
  title?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A bordered message with an optional title line. */
export function Card({ icon, title, style, children }: CardProps) {
  const colors = useSchemeColors();
  return (
    <View style={[styles.card, { borderColor: colors.border }, style]}>
      {title !== undefined && (
        <View style={styles.title}>
          {icon && <KitIcon name={icon} size={18} color={colors.text} />}
          <KitText semiBold color={colors.text} style={styles.titleText}>
            {title}
          </KitText>
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '100%',
    marginTop: KitSpacing.xs,
    padding: KitSpacing.m,
    borderWidth: 1,
    borderRadius: KitRadius.l,
    overflow: 'hidden',
  },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    marginBottom: KitSpacing.s,
  },
  titleText: { flexShrink: 1 },
});
