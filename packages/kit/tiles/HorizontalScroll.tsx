/*
 * Lays out a flat array of items as a horizontally scrolling list of columns, under an optional
 * title. The items are first cut into columns of `numRows`, and the list then renders one column
 * per entry, with a pressable tile for each item. Presses are reported with the position in the
 * original array, so callers needn't know about the columns.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { ItemAlignment, RadiusStyle } from '../constants';
import { KitList } from '../lists/KitList';
import { KitSpacing } from '../tokens';
import { GridItem, type GridItemProps } from './GridItem';
import { RowTitle, type RowTitleProps } from './RowTitle';
import type { TileItem } from './TileItem';

/** Default size of a tile's picture, in points. */
export const IMAGE_WIDTH = 224;
export const IMAGE_HEIGHT = 126;

/**
 * Has to match the size that GridItem gives its avatar, so that the texts below get the same width
 * as the photo.
 */
const avatarSize = 100;

interface HorizontalScrollProps
  extends
    RowTitleProps,
    Pick<
      GridItemProps,
      'isAvatar' | 'noImage' | 'silhouetteLogoImage' | 'textCenter' | 'textWrap'
    > {
  data: TileItem[];
  /**
   * `index` counts within `data`, not within a column. Without this callback the tiles get no
   * press handler.
   */
  onItemPressed?(item: TileItem, index: number): void;
  /**
   * Width and height also set the size of the picture to request. Avatars ignore them for the size
   * of the tile.
   */
  itemWidth?: number;
  itemHeight?: number;
  betweenItemPadding?: number;
  /** Space before the first tile, after the last one, and on both sides of the title. */
  firstItemPadding?: number;
  /** Number of tiles in each column. */
  numRows?: number;
  silhouetteLogoImageSize?: number;
  style?: StyleProp<ViewStyle>;
}

/** A row of tiles that scrolls horizontally, below a title. */
export function HorizontalScroll({
  data,
  onItemPressed,
  title,
  onTitlePressed,
  showViewMore,
  itemWidth = IMAGE_WIDTH,
  itemHeight = IMAGE_HEIGHT,
  betweenItemPadding = KitSpacing.l,
  firstItemPadding = 0,
  numRows = 1,
  silhouetteLogoImageSize = 76,
  isAvatar = false,
  style,
  ...tile
}: HorizontalScrollProps) {
  // Fills each column from top to bottom before the next one starts: five items with `numRows` 2
  // give [0, 1], [2, 3] and [4]. `numRows` must be at least 1, because the loop advances by it.
  const columns: TileItem[][] = [];
  for (let first = 0; first < data.length; first += numRows) {
    columns.push(data.slice(first, first + numRows));
  }
  // The outer space is part of the first and last tiles, so it scrolls with them. Three columns
  // with 20 outside and 12 between get 20, 0, 0 on the left and 12, 12, 20 on the right.
  const paddingsOf = (column: number) => ({
    paddingLeft: column === 0 ? firstItemPadding : 0,
    paddingRight:
      column > 0 && column === columns.length - 1 ? firstItemPadding : betweenItemPadding,
  });
  const size = isAvatar
    ? { width: avatarSize, height: avatarSize }
    : { width: itemWidth, height: itemHeight };

  // Column and row lead back to the index in `data`: with `numRows` 2, row 1 of column 2 is item
  // 5. Keys are positions, so a tile is reused when `data` changes and may then show another item.
  return (
    <View style={[styles.row, style]}>
      <View style={{ paddingHorizontal: firstItemPadding }}>
        <RowTitle title={title} onTitlePressed={onTitlePressed} showViewMore={showViewMore} />
      </View>
      <KitList
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.tiles}
        data={columns}
        keyExtractor={(_, column) => `${column}`}
        initialNumToRender={10}
        maxToRenderPerBatch={10}
        renderItem={({ item: items, index: column }) => (
          <View style={tile.noImage && styles.pills}>
            {items.map((item, row) => (
              <GridItem
                key={row}
                data={item}
                onPress={onItemPressed && (() => onItemPressed(item, column * numRows + row))}
                style={paddingsOf(column)}
                fixedWidthEnabled
                {...size}
                imageWidth={itemWidth}
                imageHeight={itemHeight}
                imageRadius={RadiusStyle.Medium}
                averageColor={item.averageHexColor}
                ignoreImageLoad
                textAlignmentHorizontal={
                  isAvatar || tile.textCenter ? ItemAlignment.Center : undefined
                }
                isAvatar={isAvatar}
                silhouetteLogoImageSize={silhouetteLogoImageSize}
                {...tile}
              />
            ))}
          </View>
        )}
      />
    </View>
  );
}

/**
 * The negative margin of the list and the padding of its content cancel each other out, so the
 * extra room adds no height. Change both together.
 */
const styles = StyleSheet.create({
  row: { width: '100%' },
  pills: { gap: KitSpacing.s },
  // room for the outline of the focused tile
  list: { marginVertical: -3 },
  tiles: { paddingVertical: 3 },
});
