import { bibleConstants } from '../bibleConstants';
import { defaultBooks } from '../books';
import {
  type BibleLocation,
  type BibleSettings,
  firstLocation,
  type Highlights,
} from '../deviceStorage';

/** The state of a reader that opens for the first time. */

interface Content {
  bibleLocation: BibleLocation;
  /** A copy of the last chapter that was stored on the device, as HTML. */
  htmlValue: string;
  isFetchingContent: boolean;
  audioUrl: string | null;
  readingPlanId: string;
}

export const initialContent: Content = {
  bibleLocation: firstLocation,
  htmlValue: '',
  isFetchingContent: false,
  audioUrl: null,
  readingPlanId: '',
};

export const initialSettings: BibleSettings = {
  api: bibleConstants.api.BIBLE_GATEWAY,
  isLoadingNewVersion: false,
  versionDetails: {
    id: 'NIV',
    abbrev: 'NIV',
    name: 'New International Version',
    copyright: '',
    info: '',
    books: defaultBooks,
    hasAudio: true,
  },
};

/** Verses that the user has marked. Keys are the ids of the verses: "Gen-1-3". */
interface Verses {
  activeVerse: unknown;
  highlightedVerses: Highlights;
  selectedVerses: Record<string, unknown>;
  selectionModalVisible: boolean;
}

export const initialVerses: Verses = {
  activeVerse: null,
  highlightedVerses: {},
  selectedVerses: {},
  selectionModalVisible: false,
};
