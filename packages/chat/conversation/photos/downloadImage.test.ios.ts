/*
 * Runs downloadImage with the file system and photo library mocked, and counts permission requests
 * and saved pictures for each platform version.
 */
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { Platform } from 'react-native';

import { downloadImage } from './downloadImage';

jest.mock('expo-file-system', () => ({
  Paths: { cache: 'cache' },
  File: Object.assign(jest.fn(), {
    // The code under test uses File both as a constructor and for this static method, so the mock
    // must offer both.
    downloadFileAsync: async () => ({ uri: 'file:///picture.jpg' }),
  }),
}));
jest.mock('expo-media-library', () => ({
  Asset: { create: jest.fn() },
  requestPermissionsAsync: jest.fn(async () => ({ granted: true })),
}));

test.each([
  ['ios', '18.2', 1],
  ['android', 29, 1],
  ['android', 30, 0],
] as const)('saves a picture on %s %s, and asks for it %s times', async (os, version, count) => {
  // Resets the counts of the previous case but keeps the mocked results.
  jest.clearAllMocks();
  Object.defineProperties(Platform, { OS: { value: os }, Version: { value: version } });
  await downloadImage('https://chat.test/picture.jpg');
  expect(requestPermissionsAsync).toHaveBeenCalledTimes(count);
  expect(Asset.create).toHaveBeenCalledTimes(1);
});
