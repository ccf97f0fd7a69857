import type { ShellAction } from '../ShellAction';

/** An item of a list, a grid or search results, for any kind of resource. */
export interface ListItem {
  title?: string;
  subtitle?: string;
  /** A URL, or a URL template for `parseImageUrl`. */
  image?: string;
  /** "app", "audio-item", "media-item", "group", or the type of a tag, such as "topic". */
  type?: string;
  /** The action of a tap. */
  action?: ShellAction;
  id?: string;
  shortCode?: string;
  /** Bible references as people write them. */
  scriptures?: string;
  /** Colours to show until the image has loaded. */
  averageHexColor?: string;
  vibrantHexColor?: string;
  duration?: number;
  broadcast?: { status?: string; [field: string]: unknown };
  /** The key under which the shell stores the playback position. */
  savedStateKey?: string;
  /** How many published items have the tag. */
  count?: number;
  /** The filter value of a tag. */
  value?: string;
  description?: string;
  /** The image shows a person. */
  showAvatar?: boolean;
  /** When the group meets. */
  scheduleTitle?: string;
  locationId?: string;
}

/** Joins texts with a dot between them. Skips missing ones. */
export const joinParts = (parts: (string | null | undefined)[]) =>
  parts.filter(Boolean).join(' • ');
