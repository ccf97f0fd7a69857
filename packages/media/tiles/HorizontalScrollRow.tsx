/*
 * Shows items in columns that scroll sideways, with a title above and, on the web, buttons that
 * appear on hover. The data is cut into columns, and the list renders a column as one entry.
 * Scrolling, layout and changes of content size all measure the scroller again, which decides
 * whether there is a button on either side. The edge gap links the title, the margins of the
 * items, the place of the buttons and the scroll distance, so a change to one of them affects the
 * others.
 */
import { type ReactNode, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { KitButton, RowTitle } from '~/kit/KitComponents';
import { useContainerWidth } from '~/kit/layout/KitContainer';
import { KitList } from '~/kit/lists/KitList';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { Hoverable } from '~/kit/touch/Hoverable';

import { ICON_BUTTON_SIZE, KIT_CONTAINER_SIZE } from '../frame/measures';

interface RenderedItem<Item> {
  item: Item;
  /** The margin on its left, and on its right. */
  margins: { marginLeft: number; marginRight: number };
}

interface HorizontalScrollRowProps<Item> {
  data: Item[];
  renderItem(row: RenderedItem<Item>): ReactNode;
  title: string;
  /** Shows an arrow beside the title. */
  onTitlePress?(): void;
  /** Number of items in each column. */
  numRows?: number;
  betweenItemGap?: number;
  /** Distance of the chevrons from the top of the items. */
  scrollButtonsTopMargin?: number;
  scrollButtonSize?: number;
  style?: StyleProp<ViewStyle>;
}

/** On wide windows, the row is as wide as the page's column. On others it reaches the edges. */
function useResponsiveStyles() {
  const { windowWidth } = useSizeClass();
  const column = useContainerWidth(windowWidth, KIT_CONTAINER_SIZE);
  const { isMaxWidthActive, maxWidth, width, padding } = column;
  // In a window of 1600 with a column of 1200, the row is indented by (1600 - 1200) / 2 = 200 and
  // needs no gap inside. Otherwise it spans the window and the padding becomes `edgeGap` inside
  // the scrolled content, so items can slide out to the very edge.
  return isMaxWidthActive
    ? { sectionEdgeGap: (windowWidth - width) / 2, sectionMaxWidth: maxWidth, edgeGap: 0 }
    : { sectionEdgeGap: padding, sectionMaxWidth: windowWidth, edgeGap: padding };
}

/** Items that scroll sideways below a title. A mouse gets buttons to scroll. */
export function HorizontalScrollRow<Item>({
  data,
  renderItem,
  title,
  onTitlePress,
  numRows = 1,
  betweenItemGap = KitSpacing.m,
  scrollButtonsTopMargin = 0,
  scrollButtonSize = ICON_BUTTON_SIZE,
  style,
}: HorizontalScrollRowProps<Item>) {
  const { sectionEdgeGap, sectionMaxWidth, edgeGap } = useResponsiveStyles();
  const list = useRef<FlatList<Item[]>>(null);
  const [isHovered, setHovered] = useState(false);
  const [canScroll, setCanScroll] = useState({ left: false, right: false });
  // Comes after the hooks, which must run in the same order on every render. An empty row shows no
  // title either, and the code below can count on at least one column.
  if (!data.length) return null;

  // With `numRows` 2, five items give columns of 2, 2 and 1. Items run down a column before they
  // go on to the next.
  const columns: Item[][] = [];
  for (let first = 0; first < data.length; first += numRows)
    columns.push(data.slice(first, first + numRows));

  // On the web the list's scrollable node is a DOM element, with the measures used below.
  // Elsewhere this is undefined, so both directions stay false and no button appears.
  const getScroller = () =>
    hostPlatform === 'web'
      ? (list.current?.getScrollableNode() as unknown as HTMLElement | undefined)
      : undefined;

  function updateButtons() {
    const { scrollLeft = 0, scrollWidth = 0, clientWidth = 0 } = getScroller() ?? {};
    // Browsers can report a fractional `scrollLeft`. With a scroll width of 2000 and a client
    // width of 800 the end is 1200, and a reported 1199.5 is rounded up so that the right button
    // disappears there.
    setCanScroll({
      left: scrollLeft > 0,
      right: Math.ceil(scrollLeft) < scrollWidth - clientWidth,
    });
  }

  /** Scrolls by the width of the row, to the start of a column. */
  function scrollPage(direction: 1 | -1) {
    const scroller = getScroller();
    if (!scroller) return;
    const { scrollLeft, scrollWidth, clientWidth } = scroller;
    // The average width of a column with its share of the gaps, after taking off the edge gap on
    // both sides.
    const columnWidth = (scrollWidth - 2 * edgeGap) / columns.length;
    // With columns of 300, no edge gap and a row of 1000, scrolling forward from 0 gives
    // round(3.33) = 3 and an offset of 900, so the column that was cut off comes first. Back from
    // 900 gives 0. The offset leaves out `edgeGap`, so the column stops in line with the title.
    const column = Math.round((scrollLeft + direction * clientWidth - edgeGap) / columnWidth);
    list.current?.scrollToOffset({ offset: Math.max(0, column) * columnWidth, animated: true });
  }

  // Centres the button on the edge of the items. A gap of 40 and a size of 48 give 16, and a gap
  // of 20 would give -4, so 8 keeps the button inside the window. Without a gap, half the button
  // stands outside the row.
  const inset = edgeGap ? Math.max(edgeGap - scrollButtonSize / 2, 8) : -scrollButtonSize / 2;
  const button = { size: scrollButtonSize, top: scrollButtonsTopMargin, inset };
  return (
    <View
      style={[
        styles.row,
        { maxWidth: sectionMaxWidth, marginLeft: edgeGap ? 0 : sectionEdgeGap },
        style,
      ]}>
      <View style={{ paddingLeft: edgeGap }}>
        <RowTitle
          title={title}
          onTitlePressed={onTitlePress}
          showViewMore={Boolean(onTitlePress)}
        />
      </View>
      <Hoverable onHoverIn={() => setHovered(true)} onHoverOut={() => setHovered(false)}>
        <View>
          <KitList
            ref={list}
            horizontal
            showsHorizontalScrollIndicator={false}
            style={styles.list}
            contentContainerStyle={styles.items}
            data={columns}
            keyExtractor={(_, column) => `${column}`}
            initialNumToRender={10}
            maxToRenderPerBatch={10}
            onScroll={updateButtons}
            onLayout={updateButtons}
            onContentSizeChange={updateButtons}
            renderItem={({ item: items, index: column }) => {
              // A sole column is not treated as the last one: it keeps `betweenItemGap` on its
              // right.
              const isLast = column > 0 && column === columns.length - 1;
              // Passed to `renderItem` instead of being applied here, so the caller has to put
              // them on its item. Otherwise the columns touch and the scroll distance no longer
              // fits.
              const margins = {
                marginLeft: column === 0 ? edgeGap : 0,
                marginRight: isLast ? edgeGap : betweenItemGap,
              };
              return (
                <View>
                  {items.map((item, row) => (
                    <View key={row}>{renderItem({ item, margins })}</View>
                  ))}
                </View>
              );
            }}
          />
          {isHovered && canScroll.left && (
            <ScrollButton {...button} side="left" onPress={() => scrollPage(-1)} />
          )}
          {isHovered && canScroll.right && (
            <ScrollButton {...button} side="right" onPress={() => scrollPage(1)} />
          )}
        </View>
      </Hoverable>
    </View>
  );
}

interface ScrollButtonProps {
  side: 'left' | 'right';
  size: number;
  top: number;
  /** Distance from the side of the row. Negative: outside the row. */
  inset: number;
  onPress(): void;
}

function ScrollButton({ side, size, top, inset, onPress }: ScrollButtonProps) {
  const { t } = useTranslation('media');
  // `side` serves as the style key, so the same inset counts from the left or from the right.
  return (
    <View style={[styles.button, { top, [side]: inset }]}>
      <KitButton
        circle
        height={size}
        color={KitColors.N0}
        icon={`chevron-${side}`}
        iconColor={KitColors.N900}
        aria-label={side === 'left' ? t('scrollBack') : t('scrollForward')}
        onPress={onPress}
      />
    </View>
  );
}

/**
 * The list's negative margin cancels the padding of its items, so the room for the outline adds
 * nothing to the row's height.
 */
const styles = StyleSheet.create({
  row: { width: '100%', marginTop: KitSpacing.xl + KitSpacing.xs },
  // room for the outline of the focused item
  list: { marginVertical: -3 },
  items: { paddingVertical: 3 },
  button: { position: 'absolute' },
});
