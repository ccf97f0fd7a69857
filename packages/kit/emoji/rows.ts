import { KitSpacing } from '../tokens';
import type { Emoji } from './emojis';

export interface Section {
  name: string;
  emojis: Emoji[];
}

/** A section's title, or the emoji that fit side by side. */
export interface EmojiRow {
  /** The section's name, and the index of the row's first emoji. */
  key: string;
  content: string | Emoji[];
  /** Distance from the top of the list. */
  top: number;
  height: number;
}

/**
 * All rows with their position and height, so that the list needn't measure them. `firstRows` has
 * the index of each section's title.
 */
export function toRows(sections: Section[], columns: number, cellSize: number) {
  const rows: EmojiRow[] = [];
  const firstRows: number[] = [];
  let top = 0;
  const add = (key: string, content: EmojiRow['content'], height: number) => {
    rows.push({ key, content, top, height });
    top += height;
  };
  for (const { name, emojis } of sections) {
    firstRows.push(rows.length);
    add(name, name, KitSpacing.xxl);
    for (let start = 0; start < emojis.length; start += columns) {
      add(`${name} ${start}`, emojis.slice(start, start + columns), cellSize);
    }
  }
  return { rows, firstRows };
}
