/*
 * Fits media items into the general scrolling row by choosing one of two tile sizes from the
 * window's size class. The title and its press handler pass through unchanged, and the margins
 * computed by the row go to the tile as its style.
 */
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitSpacing } from '~/kit/tokens';

import type { MediaItem } from '../mediaRecords';
import { HorizontalScrollRow } from './HorizontalScrollRow';
import { ScrollGridItem } from './ScrollGridItem';

/**
 * `height` and `button` together place the scroll buttons halfway down the tile: (112 - 36) / 2 =
 * 38 here, and (155 - 48) / 2 = 53.5 for the large size.
 */
const small = { width: 200, height: 112, gap: KitSpacing.m, button: 36 };
const large = { width: 276, height: 155, gap: KitSpacing.l, button: 48 };

interface HorizontalScrollMediaItemsProps {
  title: string;
  onTitlePress?(): void;
  items: MediaItem[];
}

/** A row of media items. Each opens its page. */
export function HorizontalScrollMediaItems({ items, ...row }: HorizontalScrollMediaItemsProps) {
  const { width, height, gap, button } = useSizeClass().sizeClassV2 < SizeClassV2.L ? small : large;
  return (
    <HorizontalScrollRow
      {...row}
      data={items}
      betweenItemGap={gap}
      scrollButtonSize={button}
      scrollButtonsTopMargin={(height - button) / 2}
      renderItem={({ item, margins }) => (
        <ScrollGridItem mediaItem={item} width={width} height={height} style={margins} />
      )}
    />
  );
}
