/*
 * Puts the title of a page and an optional underlined link at opposite ends of a row; what the
 * link does is up to the caller.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

import { KioskTouchable } from '../inputs/KioskTouchable';

interface HeaderWithActionProps {
  title: string;
  /**
   * Has no effect without an action, which alone decides whether there is a link.
   */
  actionTitle?: string;
  action?(): void;
  style?: StyleProp<ViewStyle>;
}

/** The title of a page, which may have a link beside it. */
export const HeaderWithAction = ({ title, actionTitle, action, style }: HeaderWithActionProps) => (
  <View style={[styles.row, style]}>
    <KitText role="heading" extraBold black fontSize={36} style={styles.title}>
      {title}
    </KitText>
    {action && (
      <KioskTouchable onPress={action}>
        <KitText bold black fontSize={20} style={styles.link}>
          {actionTitle}
        </KitText>
      </KioskTouchable>
    )}
  </View>
);

/**
 * The title may shrink, so a long one wraps instead of pushing the link out of the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: KitSpacing.xl,
  },
  title: { flexShrink: 1 },
  link: { textDecorationLine: 'underline' },
});
