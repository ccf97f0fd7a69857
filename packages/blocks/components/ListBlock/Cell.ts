import type { useCoalescedSize } from '~/kit/utilities/images';

import type { BlockItem } from '../BlockItem';
import type { ListLayout } from './listLayout';

/** What a list tells each of its cells. */
export interface CellProps<Look> {
  item: BlockItem;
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
