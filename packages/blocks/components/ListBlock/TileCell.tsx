/*
 * Turns one item of a list into a tile with a picture and texts, or into the button for more items
 * if the list marks the cell as such. Size and gaps come from the layout that the whole list
 * shares, so both kinds of cell get the same box and line up with their neighbours.
 */
import { type ItemAlignment, ItemTextPosition, RadiusStyle } from '~/kit/constants';
import { GridItem } from '~/kit/KitComponents';

import type { CellProps } from './Cell';
import { getTilePadding, type ListLook } from './listLayout';
import { MoreItem } from './MoreItem';

export interface TileLook {
  indicatorRadius?: RadiusStyle;
  shadowsEnabled?: boolean;
  textPosition?: ItemTextPosition;
  textAlignmentHorizontal?: ItemAlignment;
  textAlignmentVertical?: ItemAlignment;
  /** The background colour of the texts, into which long ones fade at their end. */
  textFadeColor?: string;
}

export function TileCell({ item, index, look, layout, ...cell }: CellProps<ListLook & TileLook>) {
  const { textPosition = ItemTextPosition.Below, shadowsEnabled = true } = look;
  const { width, height, aspectRatio, interItemSpacing } = layout;
  const padding = getTilePadding(look, layout, index, cell.count);
  // texts below a picture have their own margin to the next row
  const hasGapBelow = !look.horizontal && textPosition !== ItemTextPosition.Below;
  // The box includes the padding. Two columns in a list 339 wide, with a gap of 18, have pictures
  // of 160.5 and a padding of 9 on the inner side, so each box is 169.5 wide. `marginLeft` comes
  // on top of that.
  const tile = {
    data: item,
    onPress: cell.onPress,
    fixedWidthEnabled: look.horizontal,
    width,
    height,
    aspectRatio,
    style: {
      ...padding,
      width: padding.paddingLeft + width + padding.paddingRight,
      paddingBottom: hasGapBelow ? interItemSpacing : 0,
      marginLeft: cell.marginLeft,
    },
  };

  if (cell.isMore) return <MoreItem {...tile} listStyle="grid" />;
  return (
    <GridItem
      {...tile}
      averageColor={item.averageColor}
      titleTextColor={item.titleTextColor}
      subtitleTextColor={item.subtitleTextColor}
      imageWidth={layout.coalescedWidth}
      imageHeight={layout.coalescedHeight}
      imageRadius={look.indicatorRadius ?? RadiusStyle.Medium}
      shadowEnabled={shadowsEnabled && interItemSpacing > 0}
      textPosition={textPosition}
      textAlignmentHorizontal={look.textAlignmentHorizontal}
      textAlignmentVertical={look.textAlignmentVertical}
      fadeColor={look.textFadeColor}
    />
  );
}
