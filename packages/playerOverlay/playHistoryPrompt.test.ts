/*
 * Takes one guest through the whole cycle of asking, on real storage calls, so each step builds on
 * what the one before has stored.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { notePlayHistoryAuthModal, shouldShowPlayHistoryAuthModal } from './playHistoryPrompt';

const day = 24 * 60 * 60_000;

test('asks guests at their first play, then at the tenth one or after two weeks', async () => {
  await AsyncStorage.clear();
  expect(await shouldShowPlayHistoryAuthModal()).toBe(true);
  await notePlayHistoryAuthModal();

  const answers = [];
  for (let play = 1; play <= 10; play++) answers.push(await shouldShowPlayHistoryAuthModal());
  expect(answers).toEqual([...Array(9).fill(false), true]);
  await notePlayHistoryAuthModal();

  // Thirteen days are still too few, and this is only the first play since the last note.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 13 * day);
  expect(await shouldShowPlayHistoryAuthModal()).toBe(false);
  // Date.now() is mocked already, so this adds up to 15 days. The count is just 2, so time alone
  // decides.
  clock.mockReturnValue(Date.now() + 2 * day);
  expect(await shouldShowPlayHistoryAuthModal()).toBe(true);
  clock.mockRestore();
});
