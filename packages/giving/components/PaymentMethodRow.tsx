/*
 * Draws a framed row with an icon, a title and an optional subtitle, which acts as a button, a
 * radio button or plain content depending on the props it gets.
 */
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

interface PaymentMethodRowProps {
  /**
   * The icon's column stays 32 wide without an icon, so the titles of all rows line up.
   */
  icon?: IconName;
  title: string;
  subtitle?: string;
  /** Makes the row a radio button. Default: a plain button. */
  isSelected?: boolean;
  /**
   * Without it the row has no role, even if isSelected is set.
   */
  onPress?(): void;
  testID?: string;
}

/**
 * False and undefined differ for isSelected: false is a radio button that isn't checked, undefined
 * a plain button.
 */
export const PaymentMethodRow = ({
  icon,
  title,
  subtitle,
  isSelected,
  onPress,
  testID,
}: PaymentMethodRowProps) => (
  <KitTouchable
    role={!onPress ? undefined : isSelected === undefined ? 'button' : 'radio'}
    aria-checked={isSelected}
    onPress={onPress}
    borderRadius={KitRadius.l}
    testID={testID}
    style={[styles.frame, isSelected && styles.selected]}>
    <View style={styles.row}>
      <View aria-hidden style={styles.icon}>
        {icon && <KitIcon name={icon} size={24} />}
      </View>
      <View style={styles.texts}>
        <KitText black semiBold>
          {title}
        </KitText>
        {subtitle ? <KitText fontSize={14}>{subtitle}</KitText> : null}
      </View>
    </View>
  </KitTouchable>
);

/**
 * The thicker border of a selected row is offset by its padding, 2 + (l - 1) = 1 + l, so the
 * content doesn't move on selection.
 */
const styles = StyleSheet.create({
  frame: {
    padding: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N150,
    borderRadius: KitRadius.l,
  },
  selected: { borderWidth: 2, padding: KitSpacing.l - 1, borderColor: KitColors.N900 },
  row: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.m },
  icon: { width: 32, alignItems: 'center' },
  texts: { flex: 1 },
});
