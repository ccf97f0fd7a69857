import type { TileItem } from '~/kit/tiles/TileItem';
import type { useCoalescedSize } from '~/kit/utilities/images';

import type { ListLayout } from './listLayout';

/** What a list tells each of its cells. */
export interface CellProps<Look> {
  item: TileItem;
  index: number;
  /** How many cells the list has. */
  count: number;
  /** The cell ends the list and leads to more. */
  isMore: boolean;
  onPress?(): void;
  look: Look;
  layout: ListLayout & ReturnType<typeof useCoalescedSize>;
  marginLeft: number;
}
