/*
 * Checks which translation id results from the entries on the device and the KJV flag, with each
 * case writing its own entries into an emptied AsyncStorage.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { getBibleVersion } from './getBibleVersion';

/**
 * The key's presence alone turns the default from KJV into NIV, even though its value is 'false'.
 */
const chosen = { '@isKJVBibleDefaultTranslation': 'false' };
const reading = { ...chosen, bibleSettings: '{"versionDetails":{"id":"ESV"}}' };

test.each([
  ['none was chosen, and KJV is the default', {}, true, 'KJV'],
  ['none was chosen, and KJV isn’t the default', {}, false, 'NIV'],
  ['the chosen one is no longer stored', chosen, true, 'NIV'],
  ['another one was chosen', reading, true, 'ESV'],
  ['the stored settings are damaged', { bibleSettings: '{' }, true, 'KJV'],
])('picks a translation when %s', async (_, stored, isKingJamesDefault, version) => {
  await AsyncStorage.clear();
  for (const [key, value] of Object.entries(stored)) await AsyncStorage.setItem(key, value);
  expect(await getBibleVersion(isKingJamesDefault)).toBe(version);
});
