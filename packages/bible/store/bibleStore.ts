/*
 * Defines the reader's actions, the reducers that answer them and the store that joins the
 * reducers as `content`, `settings` and `verses`. The reducers only change the state; loading and
 * most storing is up to whoever dispatches. The place is the exception: a subscriber at the end
 * compares it after each dispatch and writes a new one to the device.
 */
import { combineReducers, configureStore, createAction, createReducer } from '@reduxjs/toolkit';
import debug from 'debug';

import type { BibleBook } from '~/service/TranslationService';

import {
  type BibleLocation,
  type BibleSettings,
  type Highlights,
  saveBibleLocationToDevice,
} from '../deviceStorage';
import { initialContent, initialSettings, initialVerses } from './initialState';

export const updateBibleContent = createAction<string>('UPDATE_BIBLE_CONTENT');
export const updateBibleAudioUrl = createAction<string>('UPDATE_BIBLE_AUDIO_URL');
export const updateBibleLocation = createAction<BibleLocation>('UPDATE_BIBLE_LOCATION');
export const updateBibleChapter = createAction<number>('UPDATE_BIBLE_CHAPTER');
export const updateIsFetchingContent = createAction<boolean>('BIBLE_IS_FETCHING_CONTENT');
export const updateReadingPlanId = createAction<string>('UPDATE_READING_PLAN_ID');

const ContentReducer = createReducer(initialContent, ({ addCase }) => {
  // The arrival of a text ends the fetching that a change of place has begun, so callers needn't
  // reset the flag themselves.
  addCase(updateBibleContent, (content, { payload }) => {
    content.htmlValue = payload;
    content.isFetchingContent = false;
  });
  addCase(updateBibleAudioUrl, (content, { payload }) => {
    content.audioUrl = payload;
    content.isFetchingContent = false;
  });
  // The text in the state belongs to the old place from here on, so the flag goes on in the same
  // update. The reducer loads nothing: the new text has to be fetched by another action.
  addCase(updateBibleLocation, (content, { payload }) => {
    content.bibleLocation = payload;
    content.isFetchingContent = true;
  });
  // The assignment goes to an Immer draft, which yields a new `bibleLocation` object if the
  // chapter differs. The subscriber below relies on that to notice the change.
  addCase(updateBibleChapter, (content, { payload }) => {
    content.bibleLocation.chapter = payload;
    content.isFetchingContent = true;
  });
  addCase(updateIsFetchingContent, (content, { payload }) => {
    content.isFetchingContent = payload;
  });
  addCase(updateReadingPlanId, (content, { payload }) => {
    content.readingPlanId = payload;
  });
});

export const updateBibleSettings = createAction<Partial<BibleSettings>>('BIBLE_UPDATE_SETTINGS');
export const updateBibleBooks = createAction<BibleBook[]>('BIBLE_UPDATE_BOOKS');
export const isLoadingNewVersion = createAction<boolean>('IS_LOADING_NEW_VERSION');

const SettingsReducer = createReducer(initialSettings, ({ addCase }) => {
  // Merges only the top level. A payload with just `api` keeps `versionDetails`, but one with
  // `versionDetails` replaces them as a whole, books included.
  addCase(updateBibleSettings, (settings, { payload }) => ({ ...settings, ...payload }));
  addCase(updateBibleBooks, (settings, { payload }) => {
    settings.versionDetails.books = payload;
  });
  addCase(isLoadingNewVersion, (settings, { payload }) => {
    settings.isLoadingNewVersion = payload;
  });
});

export const updateHighlights = createAction<Highlights>('BIBLE_UPDATE_HIGHLIGHTED');
export const updateSelectedVerses = createAction<Record<string, unknown>>('BIBLE_UPDATE_SELECTED');
export const clearSelectedVerses = createAction('BIBLE_CLEAR_SELECTED');
export const updateActiveVerse = createAction<unknown>('BIBLE_UPDATE_ACTIVE_VERSE');
export const setSelectionModalVisible = createAction<boolean>('SET_SELECTION_MODAL_VISIBLE');

const VerseReducer = createReducer(initialVerses, ({ addCase }) => {
  // Replaces the whole map, so callers have to merge new highlights with the existing ones first.
  addCase(updateHighlights, (verses, { payload }) => {
    verses.highlightedVerses = payload;
  });
  addCase(updateSelectedVerses, (verses, { payload }) => {
    verses.selectedVerses = payload;
  });
  addCase(clearSelectedVerses, verses => {
    verses.selectedVerses = {};
  });
  addCase(updateActiveVerse, (verses, { payload }) => {
    verses.activeVerse = payload;
  });
  addCase(setSelectionModalVisible, (verses, { payload }) => {
    verses.selectionModalVisible = payload;
  });
});

/** The state of the Bible reader. It outlives the root, which opens again at the same place. */
export const bibleStore = configureStore({
  reducer: combineReducers({
    content: ContentReducer,
    settings: SettingsReducer,
    verses: VerseReducer,
  }),
  // the library's checks take longer than the actions themselves
  middleware: defaults => defaults({ serializableCheck: false, immutableCheck: false }),
});

/** Stores each change of the place, where the reader opens next time. */
let storedLocation = initialContent.bibleLocation;
// Runs after every dispatch, so it compares by identity before it writes. The place is remembered
// before the write ends, which keeps other actions from writing it again meanwhile. A failed write
// is only logged, and the next attempt comes with the next change of place. A place restored from
// the device is a new object, so it is written back once.
bibleStore.subscribe(() => {
  const { bibleLocation } = bibleStore.getState().content;
  if (bibleLocation === storedLocation) return;
  storedLocation = bibleLocation;
  saveBibleLocationToDevice(bibleLocation).catch(debug('umo:bible:store'));
});

/**
 * Derived from the store, so that the types follow the reducers, and `dispatch` accepts thunks as
 * well as plain actions.
 */
export type BibleState = ReturnType<typeof bibleStore.getState>;
export type BibleDispatch = typeof bibleStore.dispatch;
/** An asynchronous action. */
export type BibleThunk = (dispatch: BibleDispatch, getState: () => BibleState) => Promise<void>;
