/*
 * Picks single values out of the reader's state, so that components needn't know its shape. No
 * selector builds a new object, so an unchanged state gives the identical result and `useSelector`
 * causes no needless render.
 */
import { defaultBooks } from '../books';
import type { BibleState } from './bibleStore';

export const bibleLocationSelector = ({ content }: BibleState) => content.bibleLocation;
export const readingPlanIdSelector = ({ content }: BibleState) => content.readingPlanId;

export const bibleSettingsSelector = ({ settings }: BibleState) => settings;
export const bibleVersionIdSelector = ({ settings }: BibleState) => settings.versionDetails.id;
export const versionHasAudioSelector = ({ settings }: BibleState) =>
  Boolean(settings.versionDetails.hasAudio);
export const isLoadingNewVersionSelector = ({ settings }: BibleState) =>
  settings.isLoadingNewVersion;

/** The books of the chosen translation, or the default ones if it has no list. */
export function bibleBooksSelector({ settings }: BibleState) {
  // An empty list counts as missing too.
  const { books } = settings.versionDetails;
  return books?.length ? books : defaultBooks;
}

export const highlightedVersesSelector = ({ verses }: BibleState) => verses.highlightedVerses;
