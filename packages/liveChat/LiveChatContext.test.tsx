/*
 * Presses the confirmation twice through a small consumer of the context, while the first deletion
 * is still running, and checks that the channel is asked only once.
 */
import { Text } from 'react-native';

import { press, screen, show } from '#test';

import type { ChatChannel, ChatMessage } from '~/chatClient/ChatClient';

import { LiveChatProvider, useLiveChatContext } from './LiveChatContext';

const message = { messageId: 7, message: 'Hello' } as ChatMessage;

function Buttons() {
  const { onMessageSelect, confirmDeleteMessage } = useLiveChatContext();
  return (
    <>
      <Text onPress={() => onMessageSelect(message)}>select</Text>
      <Text onPress={confirmDeleteMessage}>confirm</Text>
    </>
  );
}

test('a double press deletes a message once', async () => {
  // The promise never settles, so the first deletion is still running at the second press. With
  // one that resolves, the second press could come after the selection was cleared and would prove
  // nothing.
  const deleteMessage = jest.fn(() => new Promise<void>(() => {}));
  const openChannel = { deleteMessage } as Partial<ChatChannel> as ChatChannel;
  await show(
    <LiveChatProvider openChannel={openChannel}>
      <Buttons />
    </LiveChatProvider>,
  );
  await press(screen.getByText('select'));
  await press(screen.getByText('confirm'));
  await press(screen.getByText('confirm'));
  expect(deleteMessage).toHaveBeenCalledTimes(1);
  expect(deleteMessage).toHaveBeenCalledWith(message);
});
