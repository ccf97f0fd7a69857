/*
 * Feeds answers through a fake network to check which failures end the chat: a 403 with JSON does,
 * while an HTML 403, a 404 or a 503 doesn't.
 */
import { network } from '#test/fakeNetwork';

import { createLiveChatSession, isRefusal } from './createLiveChatSession';

test.each([
  [403, { errors: [] }, true],
  [403, '<html>Blocked by your school</html>', false],
  [404, '404 page not found', false],
  [503, '', false],
])('after a %i with %j, the chat is closed for good: %s', async (status, body, isClosed) => {
  network.answer = () => ({ status, body });
  const failure = await createLiveChatSession('CHURCH', 'token').catch(error => error);
  expect(isRefusal(failure)).toBe(isClosed);
});
