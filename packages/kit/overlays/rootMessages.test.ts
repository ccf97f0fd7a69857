/*
 * Follows one message through three places as the front one changes, and checks that it shows in a
 * single place each time.
 */
import { act, renderHook } from '#test';

import { addPlace, bringToFront, RootMessage, useMessagesAt } from './rootMessages';

test('messages follow the user to the screen that comes to the front', async () => {
  const [feed, feedSheet, chat] = [
    { componentId: 'feed' },
    { componentId: 'feed' },
    { componentId: 'chat' },
  ];
  // Only the sheet's undo function is kept. `chat` is added last, so it starts in front.
  const [, closeSheet] = [feed, feedSheet, chat].map(addPlace);
  const { result } = await renderHook(() =>
    [useMessagesAt(feed), useMessagesAt(feedSheet), useMessagesAt(chat)].map(all => all.length),
  );
  await act(async () => new RootMessage('Saved', 2000).show());
  expect(result.current).toEqual([0, 0, 1]);
  await act(async () => bringToFront('feed'));
  expect(result.current).toEqual([0, 1, 0]);
  await act(async () => closeSheet());
  expect(result.current).toEqual([1, 0, 0]);
});
