/*
 * Keeps the reader's state, the copies on the device and the texts from the network in step. At
 * the start the state is filled from the device; later each action changes the state and stores
 * the result. Settings are stored before the state changes, highlights after it. A new translation
 * passes through three stages: its details are loaded, the settings are stored, and then the
 * chapter is fetched again. A counter shared by all calls decides which choice may finish.
 */
import debug from 'debug';

import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

import {
  checkIfAudioAvailableForVersion,
  fetchBibleContent,
  fetchVersionDetails,
} from '../bibleApi';
import {
  type BibleSettings,
  type Highlights,
  retrieveBibleLocationAndContentFromDevice,
  retrieveBibleLocationFromDevice,
  retrieveBibleSettingsFromDevice,
  retrieveHighlightedVersesFromDevice,
  saveBibleLocationAndContentToDevice,
  saveBibleSettingsToDevice,
  saveGlobalDataToDevice,
  saveHighlightedVersesToDevice,
  type VersionDetails,
} from '../deviceStorage';
import { bibleVersions } from '../versions/bibleVersions';
import { decideBibleVersion } from '../versions/useBibleVersion';
import {
  type BibleThunk,
  clearSelectedVerses,
  isLoadingNewVersion,
  updateBibleContent,
  updateBibleLocation,
  updateBibleSettings,
  updateHighlights,
  updateIsFetchingContent,
} from './bibleStore';

const log = debug('umo:bible:store:actions');

/**
 * Restores the reader from the device: translation, place and highlights. Each is restored alone,
 * so a missing or damaged one doesn't affect the others. Never rejects.
 */
export const initializeBibleSettingsAndContent = (): BibleThunk => async dispatch => {
  try {
    const { api, versionDetails } = await retrieveBibleSettingsFromDevice();
    // Leaves out the stored `isLoadingNewVersion`, since a load that was running when the settings
    // were stored doesn't go on after a restart.
    if (versionDetails.id) dispatch(updateBibleSettings({ api, versionDetails }));
  } catch {
    log('No Bible Settings currently stored on device.');
  }
  try {
    const place = await retrieveBibleLocationFromDevice();
    // A chapter that is missing or stored as text, such as "8", fails this check, and the default
    // place stays.
    if (place.bookName && Number.isInteger(place.chapter)) dispatch(updateBibleLocation(place));
  } catch {
    log('No place currently stored on device.');
  }
  try {
    // Has to come after the translation and the place. Setting the place turns the fetching flag
    // on, and the text turns it off again. Without a stored text, the chapter is fetched for the
    // place and translation that the state holds by then.
    const { htmlValue } = await retrieveBibleLocationAndContentFromDevice();
    dispatch(updateBibleContent(htmlValue));
  } catch {
    log('No Content currently stored on device.');
    void dispatch(fetchBibleContentAndSaveToDevice()); // the reader opens without waiting for it
  }
  try {
    dispatch(updateHighlights(await retrieveHighlightedVersesFromDevice()));
  } catch {
    log('No highlightedVerses currently stored on device.');
  }
};

/** Loads the current chapter, and stores a copy on the device. */
export const fetchBibleContentAndSaveToDevice = (): BibleThunk => async (dispatch, getState) => {
  dispatch(updateIsFetchingContent(true));
  dispatch(clearSelectedVerses());
  // Read once, before the request. If the reader moves on meanwhile, the stored copy still pairs
  // the text with the place for which it was fetched.
  const { content, settings } = getState();
  const { bibleLocation } = content;
  const htmlValue = await fetchBibleContent(bibleLocation, settings.versionDetails.id);
  if (!htmlValue) return;
  dispatch(updateBibleContent(htmlValue));
  await saveBibleLocationAndContentToDevice({ bibleLocation, htmlValue }).catch(log);
};

export const updateBibleSettingsAndSaveToDevice =
  (change: Partial<BibleSettings>): BibleThunk =>
  async (dispatch, getState) => {
    // Storing comes first: if it fails, the action rejects and the state stays as it was. The
    // merge is shallow, so a `change` with `versionDetails` must contain all of the details.
    await saveBibleSettingsToDevice({
      ...getState().settings,
      ...change,
      isLoadingNewVersion: false,
    });
    dispatch(updateBibleSettings(change));
  };

/** Loads a translation with its books. Rejects if that fails. */
async function getBooksAndCopyrightInfoForVersion(
  id: string,
  api: string,
): Promise<VersionDetails> {
  const loaded = await fetchVersionDetails(id, api);
  if (!loaded?.versionDetails.id) throw new Error(`The translation ${id} could not be loaded`);
  // The check for recordings runs only if the list of translations says that there may be some.
  const mayHaveAudio = bibleVersions.find(version => version.id === id)?.audio;
  const hasAudio = mayHaveAudio ? await checkIfAudioAvailableForVersion(id) : false;
  return { ...loaded.versionDetails, books: loaded.books, hasAudio };
}

/** Stores that a translation has recordings, unless the user has chosen another one meanwhile. */
export const updateHasAudio =
  (id: string): BibleThunk =>
  async (dispatch, getState) => {
    const { versionDetails } = getState().settings;
    if (versionDetails.id !== id) return;
    const change = { versionDetails: { ...versionDetails, hasAudio: true } };
    await dispatch(updateBibleSettingsAndSaveToDevice(change));
  };

/**
 * The number of the latest choice. If ASV gets 1 and NLT gets 2, a late answer for ASV finds 1 !==
 * 2 and is dropped.
 */
let lastChoice = 0;

/**
 * Changes the translation. If the user chooses another one meanwhile, only the last choice counts.
 * If it can't be loaded, the old translation stays, and a message says so.
 */
export const updateBibleVersion =
  (id: string, api: string): BibleThunk =>
  async (dispatch, getState) => {
    const choice = ++lastChoice;
    const isLast = () => choice === lastChoice;
    const current = getState().settings.versionDetails;
    const isNew = current.id !== id;
    // Choosing the current translation again loads nothing. It still counts as a choice, so it
    // overrules a load that is under way and turns its flag off.
    dispatch(isLoadingNewVersion(isNew));
    try {
      const versionDetails = isNew ? await getBooksAndCopyrightInfoForVersion(id, api) : current;
      // Stands between the network and the first write, so an overruled choice stores nothing.
      if (!isLast()) return;
      await saveGlobalDataToDevice('@isKJVBibleDefaultTranslation', false);
      await dispatch(updateBibleSettingsAndSaveToDevice({ api, versionDetails }));
      await decideBibleVersion();
      // Not awaited, so the loading flag goes off without waiting for the text of the chapter.
      if (isNew) void dispatch(fetchBibleContentAndSaveToDevice());
    } catch (error) {
      log('updateBibleVersion() -- error: ', error);
      if (isLast()) KitSnack.show(i18n.t('error:errorMessage'));
    } finally {
      // An overruled choice leaves the flag alone, because it now belongs to the newer one.
      if (isLast()) dispatch(isLoadingNewVersion(false));
    }
  };

const saveHighlights =
  (highlights: Highlights): BibleThunk =>
  async dispatch => {
    // The state changes first, so the colors appear without waiting for the storage. If storing
    // fails, that is only logged.
    dispatch(updateHighlights(highlights));
    await saveHighlightedVersesToDevice(highlights).catch(log);
  };

/**
 * The added entries come last, so a new color replaces the old one of the same verse.
 */
export const addHighlightedAndSaveToDevice =
  (added: Highlights): BibleThunk =>
  (dispatch, getState) =>
    dispatch(saveHighlights({ ...getState().verses.highlightedVerses, ...added }));

/**
 * Builds a new object, because the state itself must not be changed outside a reducer. Ids without
 * a highlight have no effect.
 */
export const removeHighlightedAndSaveToDevice =
  (ids: string[]): BibleThunk =>
  (dispatch, getState) => {
    const highlights = Object.entries(getState().verses.highlightedVerses);
    return dispatch(
      saveHighlights(Object.fromEntries(highlights.filter(([id]) => !ids.includes(id)))),
    );
  };
