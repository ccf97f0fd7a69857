/*
 * Checks which client `getChatClient` hands out, with a fake SDK whose clients all share
 * `mockDisconnect`. The clients live in a map of the module, so the second test starts with those
 * that the first one left there.
 */
import { currentChatClient, getChatClient } from './chatClients';

const mockDisconnect = jest.fn(async () => {});
jest.mock('#chatSdk', () => ({
  createChatClient: (appId: string) => ({
    appId,
    disconnect: mockDisconnect,
    addConnectionHandler() {},
  }),
}));

test('each feature has a client of its own, which it keeps until it disconnects', async () => {
  expect(currentChatClient('liveChat')).toBeUndefined();
  const live = await getChatClient('liveChat', 'church');
  const group = await getChatClient('groupChat', 'church');
  expect(live).not.toBe(group);
  expect(await getChatClient('liveChat', 'church')).toBe(live);

  // the next client is a new one, also while the last one still disconnects
  mockDisconnect.mockReturnValueOnce(new Promise(() => {}));
  void live.disconnect();
  const next = await getChatClient('liveChat', 'church');
  expect(next).not.toBe(live);
  // A second `disconnect` of the old client must leave the map alone, because `next` has taken its
  // place there.
  void live.disconnect();
  expect(currentChatClient('liveChat')).toBe(next);
  expect(currentChatClient('groupChat')).toBe(group);
});

test('another app gets another client, and the old one disconnects', async () => {
  const church = await getChatClient('liveChat', 'church');
  // The first test has called the same mock, so the count starts again here.
  mockDisconnect.mockClear();
  const harbor = await getChatClient('liveChat', 'harbor');
  expect([church, harbor].map(({ appId }) => appId)).toEqual(['church', 'harbor']);
  expect(mockDisconnect).toHaveBeenCalledTimes(1);
});
