/*
 * Checks that repeated calls of `loadMore` during a failure lead to a single request. The fake
 * service first answers with a page and then throws, and its log shows how many requests reached
 * it.
 */
import { act, renderHook, waitFor } from '#test';

import { connectToChat } from '#test/connectToChat';
import { chatService } from '#test/fakeChat';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { chatClient } from '~/chatCore/sdk/userFunctions';

import { useMessagePages } from './useMessagePages';

jest.mock('#chatSdk', () => require('#test/fakeChat'));
// The hook loads nothing without focus, and no navigator exists here to provide it.
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const message = { messageId: 1, createdAt: 1, message: 'Amen', channelUrl: 'ours' };

async function connect(): Promise<GroupChannel> {
  await connectToChat({ appId: 'chat' });
  chatService.answer = () => ({ url: 'ours', name: 'Ours' });
  return chatClient()!.groupChannel.getChannel('ours');
}

test('a page that fails to load is not requested again at once', async () => {
  const channel = await connect();
  // `hasNext` must be true, or `loadMore` would end without a request.
  chatService.answer = () => ({ items: [message], hasNext: true });
  const { result, unmount } = await renderHook(() =>
    useMessagePages(channel, { pageSize: 1, onPage: () => true }),
  );
  await waitFor(() => expect(result.current.status).toBe('ready'));

  // Drops the requests of the first page, so that only those of `loadMore` count.
  chatService.log = [];
  chatService.answer = () => {
    throw new Error('offline');
  };
  // the list reports its end again whenever the loader below it appears or disappears
  for (let report = 0; report < 3; report++) await act(async () => void result.current.loadMore());
  // The first call is still trying, so the other two start no request of their own.
  expect(chatService.log).toHaveLength(1);
  expect(result.current.isLoadingMore).toBe(true);
  // Unmounting aborts the signal that `keepTrying` was given.
  await unmount();
});
