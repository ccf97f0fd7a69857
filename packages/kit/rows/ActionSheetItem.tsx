/*
 * Draws an action as an icon beside its label, and makes the whole row pressable. `Hoverable`
 * tells the row whether the mouse is over it, and the colours of label and highlight come from the
 * current scheme.
 */
import { Platform, StyleSheet, View } from 'react-native';

import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitText } from '../text/KitText';
import { KitColors, KitSpacing } from '../tokens';
import { Hoverable } from '../touch/Hoverable';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';

interface ActionSheetItemProps {
  icon: IconName;
  label: string;
  /**
   * The default is a fixed brand colour, so unlike the label's colour it doesn't come from the
   * scheme.
   */
  iconColor?: string;
  iconSize?: number;
  /** Without it the row can't be pressed. */
  onPress?(): void;
}

/** A row in a sheet or popup with actions. */
export function ActionSheetItem({
  icon,
  label,
  iconColor = KitColors.brand,
  iconSize = 22,
  onPress,
}: ActionSheetItemProps) {
  const colors = useSchemeColors();
  // The highlight needs both the mouse and an `onPress`, so that a row without an action doesn't
  // look pressable.
  return (
    <KitTouchable aria-label={label} noRadius onPress={onPress}>
      <Hoverable>
        {isHovered => (
          <View style={[styles.item, isHovered && onPress && { backgroundColor: colors.hovered }]}>
            <KitIcon name={icon} size={iconSize} color={iconColor} />
            <KitText fontSize={Platform.OS === 'web' ? 16 : 18} color={colors.textStrong}>
              {label}
            </KitText>
          </View>
        )}
      </Hoverable>
    </KitTouchable>
  );
}

const styles = StyleSheet.create({
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    minHeight: 48,
    paddingHorizontal: KitSpacing.s,
  },
});
