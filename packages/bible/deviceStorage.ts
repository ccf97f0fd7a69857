import debug from 'debug';

import { readItem, removeItem, writeItem } from '~/kit/storage/plainStore';

const log = debug('umo:bible:api:bible');

/** A place in the Bible: the OSIS code of a book ("Gen", "1Sam") and a chapter, from 1. */
export interface BibleLocation {
  bookName: string;
  chapter: number;
}

export interface BibleLocationAndContent {
  bibleLocation: BibleLocation;
  /** The chapter, as HTML. */
  htmlValue: string;
}

export interface BibleBook {
  osis: string;
  /** The book's name, and a shorter one. */
  display: string;
  abbreviation: string;
  chapters: number;
  testament: 'OT' | 'NT';
}

/** The translation that somebody reads. */
export interface VersionDetails {
  /** Its code, as the Bible service knows it: "KJV". */
  id: string;
  abbrev: string;
  name: string;
  /** HTML, as `info` is. */
  copyright: string;
  info: string;
  books: BibleBook[];
  /** Absent while nobody knows. */
  hasAudio?: boolean;
}

export interface BibleSettings {
  api: string;
  isLoadingNewVersion: boolean;
  versionDetails: VersionDetails;
}

/** By the verse's id, "Gen-1-3". */
type Highlights = Record<string, string>;

/** What the Bible reader keeps between runs, by the names that devices have it under. */
export interface BibleData {
  bibleSettings: BibleSettings;
  bibleLocation: BibleLocation;
  bibleLocationAndContent: BibleLocationAndContent;
  highlightedVerses: Highlights;
  /** The days of reading plans that were read. */
  readingPlanProgress: Record<string, true>;
  /** There once somebody has chosen a translation, whatever it says. */
  '@isKJVBibleDefaultTranslation': boolean;
  /** There once the reader has shown how to turn the page, whatever it says. */
  '@bibleSwipeGuidePresented': boolean;
}

type BibleKey = keyof BibleData;

/**
 * Unlike the kit's storage, these tell their callers when something fails, and a missing value is a
 * failure too.
 */
export async function retrieveGlobalDataFromDevice<Key extends BibleKey>(
  key: Key,
): Promise<BibleData[Key]> {
  const text = await readItem(key);
  if (text === null) throw new Error(`data with key of *${key}* not found on device`);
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
