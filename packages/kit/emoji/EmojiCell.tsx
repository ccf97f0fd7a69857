/*
 * Draws an emoji as a pressable square, both for the category tabs and for the cells of the list.
 * Role, selection and press handler go straight to `KitTouchable`.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitSpacing } from '../tokens';
import { KitTouchable, type KitTouchableProps } from '../touch/KitTouchable';

interface EmojiCellProps extends Pick<KitTouchableProps, 'role' | 'aria-selected' | 'onPress'> {
  emoji: string;
  /** Label for screen readers. */
  name: string;
  /**
   * Side of the square. The font is smaller by three times `KitSpacing.s`, which leaves room
   * around the emoji.
   */
  size: number;
}

/** A square that holds one emoji. */
export const EmojiCell = ({ emoji, name, size, ...props }: EmojiCellProps) => (
  <KitTouchable {...props} noRadius aria-label={name}>
    <View style={[styles.cell, { width: size, height: size }]}>
      <KitText fontSize={size - 3 * KitSpacing.s} style={styles.emoji}>
        {emoji}
      </KitText>
    </View>
  </KitTouchable>
);

const styles = StyleSheet.create({
  cell: { alignItems: 'center', justifyContent: 'center' },
  emoji: { lineHeight: undefined },
});
