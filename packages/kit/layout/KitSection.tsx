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
  /** Shown after the title, but only if there is an `onPress`. */
  badge?: string;
  onPress?(): void;
  children?: ReactNode;
}

/** A section of a page. With an `onPress`, its title can be pressed and has an arrow. */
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
