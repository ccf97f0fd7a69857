/*
 * Checks with fake timers when `pickImage` hands over a picture.
 */
import { launchImageLibraryAsync } from 'expo-image-picker';
import { Platform } from 'react-native';

import { pickImage } from './pickImage';

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));

test('a chosen picture comes once the photo library has closed, which takes a moment on iOS', async () => {
  jest.useFakeTimers();
  const assets = [{ uri: 'file:///a.png' }];
  jest.mocked(launchImageLibraryAsync).mockResolvedValueOnce({ assets } as any);
  const onPick = jest.fn();
  void pickImage().then(onPick);
  // After 600 ms the picture must still be held back on iOS, but be there elsewhere. After 800 ms
  // in all, it must have come on both.
  await jest.advanceTimersByTimeAsync(600);
  expect(onPick).toHaveBeenCalledTimes(Platform.OS === 'ios' ? 0 : 1);
  await jest.advanceTimersByTimeAsync(200);
  expect(onPick).toHaveBeenCalledWith(expect.objectContaining({ uri: 'file:///a.png' }));
});
