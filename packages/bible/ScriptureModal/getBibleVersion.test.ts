/*
 * Fills AsyncStorage with settings, then checks which translation getBibleVersion picks.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { getBibleVersion } from './getBibleVersion';

/**
 * What counts is that this key can be read, not its value: 'false' still means that a choice was
 * made, so the result is NIV and not KJV.
 */
const chosen = { '@isKJVBibleDefaultTranslation': 'false' };
const reading = { ...chosen, bibleSettings: '{"versionDetails":{"id":"ESV"}}' };

test.each([
  ['who never chose one, where the King James is the default', {}, true, 'KJV'],
  ['who never chose one elsewhere', {}, false, 'NIV'],
  ['who chose one that the device has lost', chosen, true, 'NIV'],
  ['who reads another one', reading, true, 'ESV'],
  ['who has damaged settings', { bibleSettings: '{' }, true, 'KJV'],
])('the translation for somebody %s', async (_, stored, isKingJamesDefault, version) => {
  // Keeps the entries of an earlier row out of this one.
  await AsyncStorage.clear();
  for (const [key, value] of Object.entries(stored)) await AsyncStorage.setItem(key, value);
  expect(await getBibleVersion(isKingJamesDefault)).toBe(version);
});
