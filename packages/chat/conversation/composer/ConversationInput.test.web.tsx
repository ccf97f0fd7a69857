import { Provider } from 'react-redux';

import { act, press, screen, show, type } from '#test';

import { connectToChat } from '#test/connectToChat';
import { chatService } from '#test/fakeChat';

import { authEvents } from '~/auth/authEvents';
import type { GroupChannel } from '~/chatClient/GroupChannel';
import { chatClient } from '~/chatCore/sdk/userFunctions';
import chatStore from '~/chatCore/store/chatStore';
import { forgetChatUser } from '~/chatCore/store/session';
import { resolveAuthSuccess } from '~/chatCore/store/systemSlice';

import { ConversationInput } from './ConversationInput';

jest.mock('#chatSdk', () => require('#test/fakeChat'));

const field = () => screen.getByLabelText(/^Message/);
const textIn = () => (field() as unknown as HTMLTextAreaElement).value;

async function signIn(userId: string): Promise<GroupChannel> {
  const permissions = { canCreateDirectMessage: false, canCreateChannels: false, userToken: '' };
  chatStore.dispatch(resolveAuthSuccess({ userId, ...permissions }));
  await connectToChat({ userId, appId: 'chat' });
  return chatClient()!.groupChannel.getChannel('ours');
}

test('the next user never gets a text that the last one could not send', async () => {
  const sending = Promise.withResolvers<void>();
  chatService.answer = (method, path) =>
    method === 'POST' && path.endsWith('/messages')
      ? sending.promise
      : { url: 'ours', items: [], hasNext: false };
  const channel = await signIn('evelyn');
  await show(
    <Provider store={chatStore}>
      <ConversationInput
        channel={channel}
        editedMessage={undefined}
        cancelEditing={() => {}}
        confirmEditing={async () => true}
        onWrite={() => {}}
      />
    </Provider>,
  );
  await type(field(), '  ');
  expect(screen.queryByLabelText('Send')).toBeNull();
  await type(field(), 'Please pray for my son');
  await press(screen.getByLabelText('Send'));
  expect(textIn()).toBe('');

  await act(async () => {
    authEvents.emit('UserLeft');
    chatStore.dispatch(forgetChatUser());
    await signIn('noah');
    sending.reject(new Error('The connection was closed'));
  });
  expect(textIn()).toBe('');
});
