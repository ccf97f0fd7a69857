import type { ListItem } from '../rows/ListItem';

/** An item of a list, grid or row, with what a page or a play record tells of it. */
export interface TileItem extends ListItem {
  /** How far people have played it, from 0 to 100. */
  percentage?: number;
  /** Its rank, such as in a list of the most played. */
  position?: number | string;
  startDate?: string;
  endDate?: string;
  allDay?: boolean;
  /** Where it takes place. */
  timeZone?: string;
  averageColor?: string;
  titleTextColor?: string;
  subtitleTextColor?: string;
}
