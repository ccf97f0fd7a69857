/*
 * Draws a pill-shaped button in the middle of the last cell of a list. As a tile it takes the size
 * of a picture and shows an arrow beside a title of up to two lines. As a row it has a margin
 * around it, a title of one line and no arrow. The colours come from the current scheme, and the
 * cell provides the handler for a press.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitIcon, KitText, KitTouchable } from '~/kit/KitComponents';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitRadius, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { ListBlockStyle } from '../../BlockData';

interface MoreItemProps {
  /**
   * Without a title, a tile shows just the arrow, which is then no longer hidden from screen
   * readers.
   */
  data?: TileItem;
  onPress?(): void;
  listStyle?: ListBlockStyle;
  /** Uses `width` and `height` instead of `aspectRatio`. */
  fixedWidthEnabled?: boolean;
  width?: number;
  height?: number;
  /** Width divided by height. */
  aspectRatio?: number;
  style?: StyleProp<ViewStyle>;
}

/** The last item of a list, which opens more of the same. */
export function MoreItem({
  data = {},
  onPress,
  listStyle = ListBlockStyle.Rows,
  fixedWidthEnabled = false,
  width = 0,
  height = 0,
  aspectRatio,
  style,
}: MoreItemProps) {
  const colors = useSchemeColors();
  const isTile = listStyle === ListBlockStyle.Grid;
  // Tiles in columns get their height from their width: with a ratio of 2, a tile 160 wide is 80
  // high. In a list that scrolls sideways, both sides are given. Rows don't use this.
  const size = fixedWidthEnabled ? { width, height } : { aspectRatio };
  return (
    <View style={style}>
      <View style={[styles.centred, isTile ? size : styles.row]}>
        <KitTouchable
          onPress={onPress}
          underlayColor={colors.fillPressed}
          borderRadius={KitRadius.full}
          touchableStyle={styles.narrow}
          style={[styles.pill, styles.narrow, { backgroundColor: colors.fill }]}>
          <View style={[styles.content, isTile && styles.tileContent]}>
            {data.title ? (
              <KitText
                semiBold
                center
                numberOfLines={isTile ? 2 : 1}
                fontSize={isTile ? 14 : undefined}
                lineHeight={isTile ? 18 : undefined}
                color={colors.text}
                style={styles.title}>
                {data.title}
              </KitText>
            ) : null}
            {isTile && (
              <View aria-hidden={Boolean(data.title)}>
                <KitIcon name="arrow-right" size={20} color={colors.text} />
              </View>
            )}
          </View>
        </KitTouchable>
      </View>
    </View>
  );
}

/**
 * `narrow` keeps the pill within its cell, and `title` may shrink below the width of its text, so
 * that a long title is cut off and leaves room for the arrow.
 */
const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  row: { margin: KitSpacing.l },
  pill: { borderRadius: KitRadius.full },
  narrow: { maxWidth: '100%' },
  title: { flexShrink: 1, minWidth: 0 },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    paddingVertical: KitSpacing.s,
  },
  tileContent: { paddingHorizontal: KitSpacing.m },
});
