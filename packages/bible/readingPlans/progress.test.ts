/*
 * Saves read marks through the real storage functions and then reads the raw JSON back, so each
 * test judges what is stored and not what a call returns.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { saveReadMark } from './progress';

const key = 'readingPlanProgress';
const stored = async () => JSON.parse((await AsyncStorage.getItem(key))!);

afterEach(() => AsyncStorage.clear());

test.each([
  ['there are none yet', null, {}],
  ['the stored ones are damaged', '{"2026', {}],
  ['there are some', '{"first":true}', { first: true }],
])('adds a mark when %s', async (_, before, kept) => {
  if (before) await AsyncStorage.setItem(key, before);
  await saveReadMark('second');
  expect(await stored()).toEqual({ ...kept, second: true });
});

test('keeps both of two marks that are saved at the same time', async () => {
  // Both calls start before either has stored its mark. Without the lock, both could read the same
  // old marks, and the later write would drop the other mark.
  await Promise.all([saveReadMark('first'), saveReadMark('second')]);
  expect(await stored()).toEqual({ first: true, second: true });
});

test('writes nothing when the marks can’t be read', async () => {
  await AsyncStorage.setItem(key, '{"first":true}');
  // Only the next read fails, so `stored` can read the storage again below.
  jest.spyOn(AsyncStorage, 'getItem').mockRejectedValueOnce(new Error('The disk is busy'));
  await expect(saveReadMark('second')).rejects.toThrow('The disk is busy');
  expect(await stored()).toEqual({ first: true });
});
