/*
 * Dispatches the reader's actions on the real store, with a fake network, and compares the state
 * with what lies in the storage. The store is created once and not reset, so the state that one
 * test leaves is the start of the next. That is why the tests read the current settings first
 * instead of assuming the initial ones.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { network } from '#test/fakeNetwork';

import { KitSnack } from '~/kit/KitComponents';

import { defaultBooks } from '../books';
import {
  addHighlightedAndSaveToDevice,
  initializeBibleSettingsAndContent,
  removeHighlightedAndSaveToDevice,
  updateBibleVersion,
} from './actions';
import { bibleStore } from './bibleStore';

jest.mock('~/service/guestToken', () => ({ getGuestToken: async () => 'guest' }));

const showMessage = jest.spyOn(KitSnack, 'show').mockImplementation();

const { dispatch, getState } = bibleStore;
const versionId = () => getState().settings.versionDetails.id;
const stored = async (key: string) => JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');
/**
 * Resolves when the whole change is over, also after a failed load, because the action catches its
 * errors.
 */
const choose = (id: string) => dispatch(updateBibleVersion(id, 'biblegateway'));

/** Answers requests for a translation. The others get an empty list. */
const answerTranslations = (answer: (code: string) => Promise<object> | object) => {
  network.answer = async ({ url }) => {
    const code = new URL(url).searchParams.get('filter[code]');
    const translations = code ? [await answer(code.toUpperCase())] : [];
    return { body: { _embedded: { translations, passages: [] } } };
  };
};

beforeEach(() => {
  showMessage.mockClear();
  answerTranslations(code => ({ code, books: defaultBooks }));
});

test('restores translation and place, also when the text of the chapter is missing', async () => {
  const versionDetails = { ...getState().settings.versionDetails, id: 'ESV' };
  // The stored flag is true, but the restore takes over only `api` and `versionDetails`. The state
  // must therefore end with false, as no translation is being loaded after a start.
  const settings = { api: 'biblegateway', isLoadingNewVersion: true, versionDetails };
  await AsyncStorage.setItem('bibleSettings', JSON.stringify(settings));
  await AsyncStorage.setItem('bibleLocation', '{"bookName":"Rom","chapter":8}');
  await dispatch(initializeBibleSettingsAndContent());
  expect(getState().content.bibleLocation).toEqual({ bookName: 'Rom', chapter: 8 });
  expect(getState().settings).toEqual({ ...settings, isLoadingNewVersion: false });
});

test('of two quick choices, the last one wins', async () => {
  let answerFirst!: (translation: object) => void;
  // The request for ASV stays open until `answerFirst` is called, while NLT is answered at once.
  answerTranslations(code =>
    code === 'ASV' ? new Promise(resolve => (answerFirst = resolve)) : { code },
  );
  const first = choose('ASV');
  // The second choice runs to its end while the first still waits. When the first gets its answer,
  // it is no longer the last choice and must change neither the state nor the storage.
  await choose('NLT');
  answerFirst({ code: 'ASV' });
  await first;
  expect([versionId(), (await stored('bibleSettings')).versionDetails.id]).toEqual(['NLT', 'NLT']);
  expect(getState().settings.isLoadingNewVersion).toBe(false);
});

test('keeps the old translation when the new one can’t be loaded', async () => {
  // Removes what earlier tests have stored, so that the check of the keys below sees only what
  // this choice writes.
  await AsyncStorage.clear();
  const before = versionId();
  network.answer = network.offline;
  await choose('RVA');
  expect(versionId()).toBe(before);
  expect(showMessage).toHaveBeenCalledWith('There was an issue loading this content.');
  expect(await AsyncStorage.getAllKeys()).toEqual([]); // the default translation still applies
});

test('stores highlights', async () => {
  await dispatch(addHighlightedAndSaveToDevice({ 'Gen-1-3': '#fff', 'Gen-1-4': '#eee' }));
  await dispatch(removeHighlightedAndSaveToDevice(['Gen-1-3']));
  expect(await stored('highlightedVerses')).toEqual({ 'Gen-1-4': '#eee' });
});
