import debug from 'debug';

import { readItem, removeItem, writeItem } from '~/kit/storage/plainStore';
import type { BibleBook } from '~/service/TranslationService';

const log = debug('umo:bible:api:bible');

/** A chapter of the Bible: the OSIS code of the book ("Gen", "1Sam") and the number, from 1. */
export interface BibleLocation {
  bookName: string;
  chapter: number;
}

/** Where a reader opens for the first time. */
export const firstLocation: BibleLocation = { bookName: 'Gen', chapter: 1 };

export interface BibleLocationAndContent {
  bibleLocation: BibleLocation;
  /** The chapter, as HTML. */
  htmlValue: string;
}

/** A translation of the Bible. */
export interface VersionDetails {
  /** Its code at the Bible service: "KJV". */
  id: string;
  abbrev: string;
  name: string;
  /** HTML, like `info`. */
  copyright: string;
  info: string;
  books: BibleBook[];
  /** Absent if unknown. */
  hasAudio?: boolean;
}

export interface BibleSettings {
  api: string;
  isLoadingNewVersion: boolean;
  versionDetails: VersionDetails;
}

/** The colours of highlighted verses. Keys are the ids of the verses: "Gen-1-3". */
export type Highlights = Record<string, string>;

/** What the Bible reader stores on the device, by storage key. */
export interface BibleData {
  bibleSettings: BibleSettings;
  bibleLocation: BibleLocation;
  bibleLocationAndContent: BibleLocationAndContent;
  highlightedVerses: Highlights;
  /** The days of reading plans that the user has read. */
  readingPlanProgress: Record<string, true>;
  /** Present once the user has chosen a translation. The value itself doesn't matter. */
  '@isKJVBibleDefaultTranslation': boolean;
  /** Present once the reader has shown how to swipe. The value itself doesn't matter. */
  '@bibleSwipeGuidePresented': boolean;
}

type BibleKey = keyof BibleData;

/** Thrown when nothing is stored under a key. */
export class MissingDataError extends Error {}

/**
 * Unlike the functions of the kit's storage, these reject when reading or writing fails, and also
 * when a value is missing.
 */
export async function retrieveGlobalDataFromDevice<Key extends BibleKey>(
  key: Key,
): Promise<BibleData[Key]> {
  const text = await readItem(key);
  if (text === null) throw new MissingDataError(`data with key of *${key}* not found on device`);
  return JSON.parse(text);
}

export const saveGlobalDataToDevice = <Key extends BibleKey>(key: Key, value: BibleData[Key]) =>
  writeItem(key, JSON.stringify(value));

export const removeGlobalDataFromDevice = (key: BibleKey) => removeItem(key);

export const retrieveBibleSettingsFromDevice = () => retrieveGlobalDataFromDevice('bibleSettings');
export const saveBibleSettingsToDevice = (settings: BibleSettings) =>
  saveGlobalDataToDevice('bibleSettings', settings);

export const retrieveBibleLocationFromDevice = () => retrieveGlobalDataFromDevice('bibleLocation');
export const saveBibleLocationToDevice = (location: BibleLocation) =>
  saveGlobalDataToDevice('bibleLocation', location);

export const retrieveBibleLocationAndContentFromDevice = () =>
  retrieveGlobalDataFromDevice('bibleLocationAndContent');
export const saveBibleLocationAndContentToDevice = (record: BibleLocationAndContent) =>
  saveGlobalDataToDevice('bibleLocationAndContent', record);

export function retrieveHighlightedVersesFromDevice() {
  log('retrieveHighlightedVersesFromDevice() - start');
  return retrieveGlobalDataFromDevice('highlightedVerses');
}
export const saveHighlightedVersesToDevice = (map: Highlights) =>
  saveGlobalDataToDevice('highlightedVerses', map);

export const retrieveReadingPlanProgressFromDevice = () =>
  retrieveGlobalDataFromDevice('readingPlanProgress');
export const saveReadingPlanProgressToDevice = (map: BibleData['readingPlanProgress']) =>
  saveGlobalDataToDevice('readingPlanProgress', map);
