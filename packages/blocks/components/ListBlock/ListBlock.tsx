import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';

import { KitList } from '~/kit/lists/KitList';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitSpacing } from '~/kit/tokens';
import { useCoalescedSize } from '~/kit/utilities/images';

import { type BlockProps, ListBlockStyle } from '../../BlockData';
import { getBlockMargins } from '../../blockStyle';
import { useBlockPageContext } from '../../page/BlockPageContext';
import { countInitialRows, getListLayout, type ListLook } from './listLayout';
import { RowCell, type RowLook } from './RowCell';
import { TileCell, type TileLook } from './TileCell';

interface ListBlockProps extends BlockProps, ListLook, RowLook, TileLook {
  data?: TileItem[] | null;
  /** The last item of the list, which opens more of the same. */
  more?: TileItem;
  containerStyle?: ViewStyle;
}

/** Shows items as rows or tiles, in one or more columns, or in one row that scrolls sideways. */
export function ListBlock({ data, more, insetStyle, containerStyle, ...block }: ListBlockProps) {
  const { horizontal = false, pagingEnabled = false, edgeRendering } = block;
  const screen = useScreenContext({ fixedSpacingType: block.horizontalSpacing });
  const { sizeClass } = useSizeClass();
  const { dispatchAction } = useBlockPageContext();

  const layout = getListLayout(block, screen);
  const { columns } = layout;
  const rendition = useCoalescedSize(layout.width, layout.height);
  const reachesEdges = Boolean(horizontal && edgeRendering && sizeClass === SizeClass.Small);
  const margin = reachesEdges ? 0 : screen.edgeSpacing;
  const hasPages = horizontal && pagingEnabled;
  // taken from the margin, because a list that is wider than the page would move it sideways;
  // beside a page, it would show the edge of the next one
  const room = horizontal && !hasPages ? Math.min(outlineWidth, margin) : 0;

  const items = (data ?? []).filter(Boolean); // the server may send empty items
  // the `data` of a page that is written in code may already end with `more`
  if (more && items.at(-1) !== more) items.push(more);

  const look = {
    ...block,
    textFadeColor: block.textFadeColor || (containerStyle?.backgroundColor as string),
  };
  const Cell = block.listStyle === ListBlockStyle.Grid ? TileCell : RowCell;
  return (
    <View style={[getBlockMargins(block), insetStyle, containerStyle]}>
      {screen.viewPortWidth > 0 && (
        <KitList
          key={columns}
          style={[
            { marginHorizontal: margin - room },
            horizontal && styles.sideways,
            reachesEdges && stopAt(screen.edgeSpacing),
          ]}
          contentContainerStyle={
            horizontal && [styles.sidewaysContent, { paddingHorizontal: room }]
          }
          data={items}
          keyExtractor={(_, index) => String(index)}
          renderItem={({ item, index }) => (
            <Cell
              item={item}
              index={index}
              look={look}
              count={items.length}
              isMore={item === more}
              onPress={item.action && (() => void dispatchAction(item.action))}
              layout={{ ...layout, ...rendition }}
              marginLeft={reachesEdges && index === 0 ? screen.edgeSpacing : 0}
            />
          )}
          horizontal={horizontal}
          scrollEnabled={horizontal}
          // lets the keyboard scroll tiles that open nothing
          tabIndex={horizontal && !items.some(({ action }) => action) ? 0 : undefined}
          pagingEnabled={hasPages}
          pageWidth={hasPages ? screen.viewPortWidth : 0}
          numColumns={columns}
          showsHorizontalScrollIndicator={false}
          initialNumToRender={countInitialRows(block, layout, screen)}
          windowSize={5}
          animationEnabled={false} // the page animates its blocks
        />
      )}
    </View>
  );
}

/** Space for the shadows and lines of the cells, which a scrolling list would cut off. */
const reach = KitSpacing.m;

/** Space for the outline of the focused cell, which the list would cut off, too. */
const outlineWidth = Platform.OS === 'web' ? 3 : 0;

/** Without it, browsers snap items to the edge of the screen instead of the margin. */
const stopAt = (margin: number) =>
  Platform.OS === 'web' && ({ scrollPaddingLeft: margin } as ViewStyle);

const styles = StyleSheet.create({
  sideways: { marginTop: -outlineWidth, marginBottom: -reach },
  sidewaysContent: { paddingTop: outlineWidth, paddingBottom: reach },
});
