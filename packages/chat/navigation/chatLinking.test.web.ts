/*
 * Checks which screen the address of a thread opens: a whole positive number opens the thread,
 * other text the conversation, and nothing the list of threads.
 */
import { findFocusedRoute } from '@react-navigation/native';

import { chatConstants as c } from '../chatConstants';
import { createChatLinking } from './chatLinking';

const { config, getStateFromPath } = createChatLinking('CHURCH');

test.each([
  ['1005', c.CHAT_THREAD_SCREEN, { channelId: 'youth', parentMessageId: 1005 }],
  ['1005?from=mail', c.CHAT_THREAD_SCREEN, { parentMessageId: 1005 }],
  ['abc', c.CHAT_SCREEN, { channelId: 'youth' }],
  ['12abc', c.CHAT_SCREEN, { channelId: 'youth' }],
  ['0', c.CHAT_SCREEN, { channelId: 'youth' }],
  ['', c.THREADS_TAB, { channelId: 'youth' }],
])('the address …/threads/%s opens %s', (thread, name, params) => {
  // `toMatchObject` ignores params that a row doesn't list, so the row with `?from=mail` can leave
  // out the others.
  const state = getStateFromPath!(`/CHURCH/channels/youth/threads/${thread}`, config as never);
  expect(findFocusedRoute(state as never)).toMatchObject({ name, params });
});
