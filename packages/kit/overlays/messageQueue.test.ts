/*
 * Checks which place gets the messages as places are added, brought to the front and removed.
 */
import { act, renderHook } from '#test';

import { addPlace, bringToFront, RootMessage, useMessagesAt } from './messageQueue';

test('shows messages above a sheet, also if it is open from the start', async () => {
  const sheet = { componentId: 'feed', isOnSheet: true };
  const [feed, chat] = [{ componentId: 'feed' }, { componentId: 'chat' }];
  // The sheet is added first, but `addPlace` puts its root below it: feed, sheet, chat.
  const [closeSheet] = [sheet, feed, chat].map(addPlace);
  const { result } = await renderHook(() =>
    [feed, sheet, chat].map(place => useMessagesAt(place).length),
  );
  await act(async () => new RootMessage('Saved', 2000).show());
  expect(result.current).toEqual([0, 0, 1]);
  // Both places of the feed move and keep their order: chat, feed, sheet.
  await act(async () => bringToFront('feed'));
  expect(result.current).toEqual([0, 1, 0]);
  await act(async () => closeSheet());
  expect(result.current).toEqual([1, 0, 0]);
});
