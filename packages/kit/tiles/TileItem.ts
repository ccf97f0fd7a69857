import type { ListItem } from '../rows/ListItem';

/** An item of a list, grid or row. All fields are optional. */
export interface TileItem extends ListItem {
  /** How much of it the user has played, from 0 to 100. */
  percentage?: number;
  /** Its rank, for example in a list of the most played items. */
  position?: number | string;
  startDate?: string;
  endDate?: string;
  allDay?: boolean;
  /** The time zone of the event. */
  timeZone?: string;
  averageColor?: string;
  titleTextColor?: string;
  subtitleTextColor?: string;
}
