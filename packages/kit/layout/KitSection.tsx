import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import { KitBadge } from '../rows/KitBadge';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

interface KitSectionProps {
  title?: string;
  /** Stands behind the title when the title can be pressed. */
  badge?: string;
  onPress?(): void;
  children?: ReactNode;
}

/** A part of a page under its title, which may lead to more of the same. */
export function KitSection({ title, badge, onPress, children }: KitSectionProps) {
  const colors = useSchemeColors();
  const heading = title ? (
    <KitText role="heading" aria-level={2} color={colors.text} bold fontSize={20}>
      {title}
    </KitText>
  ) : null;
  return (
    <View>
      {onPress ? (
        <KitTouchable onPress={onPress} noRadius testID="kit-section-pressable">
          <View style={[styles.title, styles.row]}>
            {heading}
            {badge ? (
              <KitBadge text={badge} color="blue" size="l" textStyle={styles.badge} />
            ) : null}
            <View aria-hidden>
              <KitIcon name="arrow-right" size={20} color={KitColors.N200} />
            </View>
          </View>
        </KitTouchable>
      ) : (
        <View style={styles.title}>{heading}</View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingLeft: KitSpacing.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  badge: { textTransform: 'lowercase' },
});
