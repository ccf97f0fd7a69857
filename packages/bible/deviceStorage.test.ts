/*
 * Runs the storage functions against AsyncStorage to pin down what callers depend on: the key and
 * format of a stored value, and a rejection for each kind of failure.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import {
  removeGlobalDataFromDevice,
  retrieveBibleLocationFromDevice,
  retrieveGlobalDataFromDevice,
  saveBibleLocationToDevice,
  saveGlobalDataToDevice,
} from './deviceStorage';

test('stores a location in the Bible as JSON, under its own key', async () => {
  const location = { bookName: 'Exod', chapter: 3 };
  await saveBibleLocationToDevice(location);
  // Reads the raw item, because a round trip alone would still pass if saving and retrieving both
  // changed their key.
  expect(JSON.parse((await AsyncStorage.getItem('bibleLocation'))!)).toEqual(location);
  expect(await retrieveBibleLocationFromDevice()).toEqual(location);
});

test('rejects if a value is missing, but returns a stored "false"', async () => {
  const key = '@isKJVBibleDefaultTranslation';
  const missing = `data with key of *${key}* not found on device`;
  await expect(retrieveGlobalDataFromDevice(key)).rejects.toMatchObject({ message: missing });
  // Stored as the text "false", which is not null and so isn't taken for a missing value.
  await saveGlobalDataToDevice(key, false);
  expect(await retrieveGlobalDataFromDevice(key)).toBe(false);
  await removeGlobalDataFromDevice(key);
  await expect(retrieveGlobalDataFromDevice(key)).rejects.toMatchObject({ message: missing });
});

test('rejects if a value is damaged, or can’t be written', async () => {
  // Gets past the check for null, then fails in JSON.parse.
  await AsyncStorage.setItem('bibleSettings', '{');
  await expect(retrieveGlobalDataFromDevice('bibleSettings')).rejects.toThrow(SyntaxError);
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('full'));
  await expect(saveGlobalDataToDevice('bibleSettings', {} as any)).rejects.toThrow('full');
});
