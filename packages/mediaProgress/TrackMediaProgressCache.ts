import debug from 'debug';

import { createLock } from '~/kit/utilities/createLock';
import { createLruStore } from '~/service/lruStore';

const log = debug('umo:packages:TrackMediaProgress:SaveProgressLocally');

/**
 * Tells which play record belongs to a position that the shell's player has stored. Earlier versions
 * have written entries in this form, without `savedPosition`.
 */
export interface SavedProgressEntry {
  appKey: string;
  mediaPlayId: string;
  mediaItemId: string;
  userId: string;
  /** In milliseconds, or 0 while it is unknown. */
  duration: number;
  /** The last position that this device has sent to the service, or found there, in milliseconds. */
  savedPosition?: number;
}

const briefMs = 60_000;

/**
 * Whether the player has only just started again an item of which the user has heard more. They may have
 * pressed "Play" by mistake, so this must not replace their progress.
 */
export const isBriefStart = (position: number, { savedPosition = 0 }: SavedProgressEntry) =>
  position < briefMs && position < savedPosition;

const store = createLruStore('TrackMediaProgress');

function parse(text?: string): SavedProgressEntry | undefined {
  try {
    return JSON.parse(JSON.parse(text!).value) ?? undefined;
  } catch {
    return undefined;
  }
}

const withLock = createLock();

function change(
  key: string,
  update: (entry?: SavedProgressEntry) => SavedProgressEntry | false | undefined,
) {
  return withLock(async () => {
    const entry = update(parse(await store.get(key)));
    if (!entry) return;
    await store.set(key, JSON.stringify({ created: Date.now(), value: JSON.stringify(entry) }));
  }).catch(log);
}

/** The entries of the last 50 played items, by the `savedStateKey` of the shell's player. */
export const TrackMediaProgressCache = {
  get: (key: string) => withLock(async () => parse(await store.get(key))),

  getAll: (): Promise<[key: string, entry: SavedProgressEntry][]> =>
    withLock(async () => {
      const keys = [...(await store.list())];
      const entries = await Promise.all(
        keys.map(async key => [key, parse(await store.get(key))] as const),
      );
      return entries.filter((pair): pair is [string, SavedProgressEntry] => Boolean(pair[1]));
    }),

  /** Notes that the service has this position, so that the next launch doesn't send it again. */
  notePosition: (key: string, mediaPlayId: string, savedPosition: number) =>
    change(key, entry => entry?.mediaPlayId === mediaPlayId && { ...entry, savedPosition }),
};

/** Stores the entry of an item that the user has started to play. Never rejects. */
export const SaveProgressLocally = (key: string, entry: SavedProgressEntry) =>
  change(key, last => ({
    ...(last?.mediaPlayId === entry.mediaPlayId && { savedPosition: last.savedPosition }),
    ...entry,
  }));
