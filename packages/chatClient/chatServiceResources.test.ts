/*
 * Checks how often and how quickly a chat session is requested, and which errors come out. The
 * fake network answers with a list of statuses, and fake timers make the pauses between attempts
 * pass at once while `Date.now()` still moves on by their length.
 */
import { network } from '#test/fakeNetwork';

import { chatServiceResources } from './chatServiceResources';

const { createChatSession, createChatSessionV2 } = chatServiceResources;

const request = { appKey: 'CHURCH', token: 'hers' };

/** Each request gets the next of these statuses. */
function answerWith(...statuses: number[]) {
  network.answer = () => ({ status: statuses.shift(), body: { id: 'session' } });
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The pause grows by a second each time: two failures cost 1 + 2 = 3 seconds, and four cost 1 + 2
// + 3 + 4 = 10. The fifth failure is final, and a 401 is final at once.
test.each([
  [[503, 503, 200], 3, 3000, undefined],
  [[500, 500, 500, 500, 500], 5, 10_000, 'Failed to create a chat-session: 500'],
  [[401], 1, 0, 'Failed to create a chat-session: 401'],
])('after the statuses %j it has sent %i requests in %i ms', async (statuses, count, ms, error) => {
  answerWith(...statuses);
  const start = Date.now();
  // Both outcomes are handled before the timers run, so a rejection never goes unhandled
  // meanwhile.
  const result = createChatSession(request).then(
    () => ({ waited: Date.now() - start }),
    ({ message }) => ({ waited: Date.now() - start, message }),
  );
  await jest.runAllTimersAsync();
  // `toEqual` ignores undefined properties, so a success without a `message` matches too.
  expect(await result).toEqual({ waited: ms, message: error });
  expect(network.sent).toHaveLength(count);
  expect(network.sent[0].headers).toMatchObject({ 'tov-active-appkey': 'CHURCH' });
});

test.each([
  [404, 'Warning: unable to create a chat session. Status:404'],
  [400, 'Error: failed to create a chat-session: Status:400'],
])('createChatSessionV2 names the status %i in its error', async (status, message) => {
  answerWith(status);
  await expect(createChatSessionV2(request)).rejects.toThrow(message);
});

test('sends no request without a token', async () => {
  for (const create of [createChatSession, createChatSessionV2])
    await expect(create({ ...request, token: '' })).rejects.toThrow('No access token');
  expect(network.sent).toEqual([]);
});
