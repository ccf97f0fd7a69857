import type { ScreenContextValue, SpacingType } from '~/kit/sizes/ScreenContext';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';

import { ListBlockStyle } from '../../BlockData';

/** The shape of a list's pictures. */
export const ListItemStyle = {
  Square: 'square',
  Wide: 'wide',
  Tall: 'tall',
  StackedWide: 'stacked-wide',
  StackedBanner: 'stacked-banner',
} as const;
export type ListItemStyle = (typeof ListItemStyle)[keyof typeof ListItemStyle];

/** The fields of a list block that determine its layout. */
export interface ListLook {
  /** Default: "rows". */
  listStyle?: ListBlockStyle;
  itemStyle?: ListItemStyle;
  /** Width divided by height of the pictures. By default `itemStyle` determines it. */
  aspectRatio?: number;
  numColumns?: number;
  /** One row that scrolls sideways. */
  horizontal?: boolean;
  /** A list that scrolls sideways stops at each item. */
  pagingEnabled?: boolean;
  /** How many tiles fit on the screen, if `pagingEnabled` is false. */
  numItemsVisible?: number;
  /** On small screens, a list that scrolls sideways reaches both edges of the screen. */
  edgeRendering?: boolean;
  horizontalSpacing?: SpacingType;
}

interface Screen {
  viewPortWidth: number;
  edgeSpacing: number;
  interItemSpacing: number;
}

const aspectRatios: { [style in string]?: number } = {
  [ListItemStyle.Wide]: 1.78,
  [ListItemStyle.Tall]: 0.5625,
  [ListItemStyle.StackedWide]: 1.78,
  [ListItemStyle.StackedBanner]: 2.76,
};

function getColumnCount(look: ListLook, isWide: boolean) {
  const { listStyle = ListBlockStyle.Rows, itemStyle } = look;
  if (look.numColumns) return look.numColumns;
  if (listStyle === ListBlockStyle.Rows) return look.horizontalSpacing === 'none' && isWide ? 2 : 1;
  if (listStyle === ListBlockStyle.Grid) {
    if (itemStyle === ListItemStyle.StackedBanner) return 1;
    if (itemStyle === ListItemStyle.StackedWide) return isWide ? 2 : 1;
  }
  return isWide ? 3 : 2;
}

/** Calculates the layout of a list. `width` and `height` are the size of its pictures. */
export function getListLayout(look: ListLook, screen: Screen) {
  const {
    listStyle = ListBlockStyle.Rows,
    horizontal,
    pagingEnabled,
    numItemsVisible = 2.75,
  } = look;
  const { viewPortWidth, edgeSpacing, interItemSpacing } = screen;
  const isWide = viewPortWidth >= WindowSizeMin.M;
  const listWidth = viewPortWidth - 2 * edgeSpacing;
  const aspectRatio = look.aspectRatio || aspectRatios[look.itemStyle ?? ''] || 1;
  const layout = { isWide, listWidth, interItemSpacing, aspectRatio };

  /** A row that scrolls sideways has no columns. */
  const columns = horizontal ? undefined : getColumnCount(look, isWide);
  if (listStyle === ListBlockStyle.Rows) {
    return { ...layout, columns, width: 55 * aspectRatio, height: 55 };
  }
  let width = Math.min(viewPortWidth / numItemsVisible, 250);
  if (columns) width = (listWidth - interItemSpacing * (columns - 1)) / columns;
  else if (pagingEnabled) width = listWidth;
  return { ...layout, columns, width, height: width / aspectRatio };
}

export type ListLayout = ReturnType<typeof getListLayout>;

/**
 * How many rows fit on the screen, or how many tiles of a horizontal list. The list renders these first
 * and the others afterwards, so that users see something sooner.
 */
export function countInitialRows(
  { horizontal }: ListLook,
  { width, height }: Pick<ListLayout, 'width' | 'height'>,
  screen: Pick<ScreenContextValue, 'viewPortWidth' | 'viewPortHeight'>,
) {
  const rowHeight = height + 48; // about what texts and gaps add to the picture
  return Math.ceil(horizontal ? screen.viewPortWidth / width : screen.viewPortHeight / rowHeight);
}

/** The padding on both sides of a tile, which leaves `interItemSpacing` between two tiles. */
export function getTilePadding(look: ListLook, layout: ListLayout, index: number, count: number) {
  const { columns, interItemSpacing } = layout;
  const half = interItemSpacing / 2;
  if (columns) {
    const column = index % columns;
    return {
      paddingLeft: column === 0 ? 0 : half,
      paddingRight: column === columns - 1 ? 0 : half,
    };
  }
  const atEnd = look.edgeRendering && !layout.isWide ? interItemSpacing : 0;
  if (look.pagingEnabled) return { paddingLeft: 0, paddingRight: atEnd };
  return {
    paddingLeft: index === 0 ? 0 : half,
    paddingRight: index === count - 1 ? atEnd : half,
  };
}
