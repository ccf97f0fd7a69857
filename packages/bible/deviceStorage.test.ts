import AsyncStorage from '@react-native-async-storage/async-storage';

import {
  removeGlobalDataFromDevice,
  retrieveBibleLocationFromDevice,
  retrieveGlobalDataFromDevice,
  saveBibleLocationToDevice,
  saveGlobalDataToDevice,
} from './deviceStorage';

test('a place in the Bible outlives a run, as JSON under its own name', async () => {
  const place = { bookName: 'Exod', chapter: 3 };
  await saveBibleLocationToDevice(place);
  expect(JSON.parse((await AsyncStorage.getItem('bibleLocation'))!)).toEqual(place);
  expect(await retrieveBibleLocationFromDevice()).toEqual(place);
});

test('a caller learns what is missing, and a stored "false" is not', async () => {
  const marker = '@isKJVBibleDefaultTranslation';
  const missing = `data with key of *${marker}* not found on device`;
  await expect(retrieveGlobalDataFromDevice(marker)).rejects.toMatchObject({ message: missing });
  await saveGlobalDataToDevice(marker, false);
  expect(await retrieveGlobalDataFromDevice(marker)).toBe(false);
  await removeGlobalDataFromDevice(marker);
  await expect(retrieveGlobalDataFromDevice(marker)).rejects.toMatchObject({ message: missing });
});

test('a damaged value and a broken storage reach the caller', async () => {
  await AsyncStorage.setItem('bibleSettings', '{');
  await expect(retrieveGlobalDataFromDevice('bibleSettings')).rejects.toThrow(SyntaxError);
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('full'));
  await expect(saveGlobalDataToDevice('bibleSettings', {} as any)).rejects.toThrow('full');
});
