/*
 * Lays out a picture, up to two texts and a hint icon in a row. It handles no presses itself, so a
 * caller that wants them has to wrap it.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { useSchemeColors } from '../useSchemeColors';

interface MenuRowProps {
  /** Shown before the texts. */
  picture: ReactNode;
  title?: string;
  isTitleSemiBold?: boolean;
  subtitle?: string;
  /** Shown after the texts, to hint at what a press does. */
  icon?: IconName;
  /**
   * On by default. `style` comes after the line's styles and can change them.
   */
  hasLine?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A tall row, as in a menu. */
export function MenuRow({
  picture,
  title,
  isTitleSemiBold,
  subtitle,
  icon,
  hasLine = true,
  style,
}: MenuRowProps) {
  const colors = useSchemeColors();
  // A missing or empty text becomes null, because React Native accepts strings only inside a text
  // element. The icon is hidden from screen readers, as it is only a hint.
  return (
    <View
      style={[styles.row, hasLine && { borderBottomWidth: 1, borderColor: colors.border }, style]}>
      {picture}
      <View style={styles.texts}>
        {title ? (
          <KitText semiBold={isTitleSemiBold} color={colors.text}>
            {title}
          </KitText>
        ) : null}
        {subtitle ? (
          <KitText fontSize={14} lineHeight={20}>
            {subtitle}
          </KitText>
        ) : null}
      </View>
      {icon && (
        <View aria-hidden>
          <KitIcon name={icon} size={20} color={colors.textSecondary} />
        </View>
      )}
    </View>
  );
}

/**
 * `texts` fills the free width, which keeps the icon at the end of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 78,
    paddingVertical: KitSpacing.s,
  },
  texts: { flex: 1 },
});
