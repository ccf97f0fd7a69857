/*
 * Turns an alignment into a flexbox value, with the start for a missing one.
 */
import { ItemAlignment } from '../constants';

export function getFlexForAlignment(alignment?: ItemAlignment) {
  if (alignment === ItemAlignment.End) return 'flex-end';
  return alignment === ItemAlignment.Center ? 'center' : 'flex-start';
}
