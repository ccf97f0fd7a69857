import type { TileItem } from '~/kit/tiles/TileItem';
import type { useCoalescedSize } from '~/kit/utilities/images';

import type { ListLayout } from './listLayout';

/** The props of each cell of a list. */
export interface CellProps<Look> {
  item: TileItem;
  index: number;
  /** How many cells the list has. */
  count: number;
  /** True for the last cell if it opens more items. */
  isMore: boolean;
  onPress?(): void;
  look: Look;
  layout: ListLayout & ReturnType<typeof useCoalescedSize>;
  marginLeft: number;
}
