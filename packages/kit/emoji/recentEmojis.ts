import { readItem, writeItem } from '../storage/plainStore';
import { createLock } from '../utilities/createLock';
import type { Emoji } from './emojis';

export const STORAGE_KEY = 'emoji:history';

const isEmoji = (record: any): record is Emoji =>
  typeof record?.emoji === 'string' && typeof record.unified === 'string';

/** Damaged data counts as an empty list, which the next pick overwrites. */
function parse(text: string | null): Emoji[] {
  try {
    return JSON.parse(text ?? '[]').filter(isEmoji);
  } catch {
    return [];
  }
}

/** The emoji that people have picked on this device, the newest first. */
export const readRecentEmojis = async () => parse(await readItem(STORAGE_KEY));

async function add(emoji: Emoji) {
  const recent = await readRecentEmojis(); // when this fails, nothing is written
  const isKnown = recent.some(({ unified }) => unified === emoji.unified);
  const next = isKnown ? recent : [emoji, ...recent];
  await writeItem(STORAGE_KEY, JSON.stringify(next));
  return next;
}

const withLock = createLock();

/** Adds an emoji at the top of the list, unless the list has it already. */
export const addRecentEmoji = (emoji: Emoji) => withLock(() => add(emoji));
