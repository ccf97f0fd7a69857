import type { ShellAction } from '../ShellAction';

/** One row of a list, a tile of a grid or a hit of a search, whatever resource stands behind it. */
export interface ListItem {
  title?: string;
  subtitle?: string;
  /** An address, or the template of one, which `parseImageUrl` fills. */
  image?: string;
  /** "app", "audio-item", "media-item", "group", or what a tag is for. */
  type?: string;
  /** What a tap does. */
  action?: ShellAction;
  id?: string;
  shortCode?: string;
  /** Bible references as people write them. */
  scriptures?: string;
  /** Colours that hold the image's place until it is there. */
  averageHexColor?: string;
  vibrantHexColor?: string;
  duration?: number;
  broadcast?: { status?: string; [field: string]: unknown };
  /** Under this key the shell keeps how far people have played it. */
  savedStateKey?: string;
  /** How many published items have the tag. */
  count?: number;
  /** What a list is filtered by when someone chooses the tag. */
  value?: string;
  description?: string;
  /** The image shows a person. */
  showAvatar?: boolean;
  /** When the group meets. */
  scheduleTitle?: string;
  locationId?: string;
}

/** Texts that are there, in one line. */
export const joinParts = (parts: (string | null | undefined)[]) =>
  parts.filter(Boolean).join(' • ');
