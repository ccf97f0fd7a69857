/*
 * Runs the conversation's field against a fake chat service and checks what becomes of a text that
 * fails to be sent. A test sets chatService.answer first, then signs in, shows the input, and
 * types and presses as a user would. The answer decides whether a request succeeds, fails or
 * hangs, and the tests read the result from the field and from the requests they recorded.
 */
import { Provider } from 'react-redux';

import { act, press, screen, show, type } from '#test';

import { connectToChat } from '#test/connectToChat';
import { chatService } from '#test/fakeChat';

import { authEvents } from '~/auth/authEvents';
import type { GroupChannel } from '~/chatClient/GroupChannel';
import { chatClient } from '~/chatCore/sdk/userFunctions';
import { setParentMessageId, updateMessageList } from '~/chatCore/store/chatSlice';
import chatStore from '~/chatCore/store/chatStore';
import { setChannel } from '~/chatCore/store/conversation';
import { forgetChatUser } from '~/chatCore/store/session';
import { resolveAuthSuccess } from '~/chatCore/store/systemSlice';

import { ConversationInput } from './ConversationInput';

// Jest moves this call above the imports, so the factory has to load the fake itself.
jest.mock('#chatSdk', () => require('#test/fakeChat'));
/**
 * Jest lets a mock's factory use an outer variable only if its name begins with "mock". It is read
 * at each call of the hook, so a test can change it between renders.
 */
let mockIsInView = true;
jest.mock('~/kit/navigation/useIsInView', () => ({ useIsInView: () => mockIsInView }));

const field = () => screen.getByLabelText(/^Message/);
const textIn = () => (field() as unknown as HTMLTextAreaElement).value;

/**
 * The store learns of the user first, then the client connects. There is no client to ask for the
 * channel before that.
 */
async function signIn(userId: string): Promise<GroupChannel> {
  const permissions = { canCreateDirectMessage: false, canCreateChannels: false, userToken: '' };
  chatStore.dispatch(resolveAuthSuccess({ userId, ...permissions }));
  await connectToChat({ userId, appId: 'chat' });
  return chatClient()!.groupChannel.getChannel('ours');
}

const showInput = (channel: GroupChannel) =>
  show(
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

/** Messages are neither taken nor refused until the result is resolved or rejected. */
function holdMessagesBack() {
  const sending = Promise.withResolvers<void>();
  // Everything but the sending of a message gets one answer that can pass for a channel as well as
  // for an empty list.
  chatService.answer = (method, path) =>
    method === 'POST' && path.endsWith('/messages')
      ? sending.promise
      : { url: 'ours', items: [], hasNext: false };
  return sending;
}

test('the next user never gets a text that the last one could not send', async () => {
  const sending = holdMessagesBack();
  const channel = await signIn('evelyn');
  await showInput(channel);
  // Spaces alone are no text, so there is no button to send them.
  await type(field(), '  ');
  expect(screen.queryByLabelText('Send')).toBeNull();
  await type(field(), 'Please pray for my son');
  await press(screen.getByLabelText('Send'));
  // The field is emptied as soon as sending begins, although the service hasn't answered.
  expect(textIn()).toBe('');

  // The failure comes only after Noah has signed in. Drafts are kept by user, so Evelyn's text
  // must not turn up in the field that he now sees.
  await act(async () => {
    authEvents.emit('UserLeft');
    chatStore.dispatch(forgetChatUser());
    await signIn('noah');
    sending.reject(new Error('The connection was closed'));
  });
  expect(textIn()).toBe('');
});

test('a text whose message has arrived unnoticed is not sent again', async () => {
  // What was posted is in "sent", and what the service lists as arrived is in "items".
  const sent: object[] = [];
  const items: object[] = [];
  chatService.answer = (method, path, body) => {
    if (!path.includes('/messages')) return { url: 'ours', items: [] };
    if (method === 'POST') sent.push(body);
    // The request is recorded before it fails, as when a message arrives but the answer is lost.
    // While "items" is empty, looking for the message fails too.
    if (method === 'POST' || !items.length) throw new Error('The connection was lost');
    return { items, hasNext: false };
  };
  const channel = await signIn('evelyn');
  chatStore.dispatch(setChannel(channel));
  await showInput(channel);
  const send = () => press(screen.getByLabelText('Send'));
  await type(field(), 'Dinner is at six');
  await send();
  expect(textIn()).toBe('Dinner is at six');
  await send(); // nobody can tell yet
  expect(textIn()).toBe('Dinner is at six');

  // The listed message has the reqId of the first request. The third press finds it by that,
  // empties the field and posts nothing, so "sent" still has one entry.
  const [{ reqId }] = sent as { reqId: string }[];
  items.push({ messageId: 7, reqId, channelUrl: 'ours', createdAt: 7, message: 'Dinner' });
  await send();
  expect(textIn()).toBe('');
  expect(sent).toHaveLength(1);
});

test('a text that is sent again stays in its conversation, also if a thread is opened meanwhile', async () => {
  const sent: { parent: number }[] = [];
  const check = Promise.withResolvers<object>();
  chatService.answer = (method, path, body) => {
    if (!path.includes('/messages')) return { url: 'ours', items: [] };
    if (method === 'POST') sent.push(body);
    // Holds back only the search that precedes the second attempt: by then something was sent and
    // the text is back in the field.
    if (method === 'GET' && sent.length && textIn()) return check.promise;
    throw new Error('The connection was lost');
  };
  const channel = await signIn('evelyn');
  chatStore.dispatch(setChannel(channel));
  await showInput(channel);
  await type(field(), 'Dinner is at six');
  await press(screen.getByLabelText('Send'));
  await press(screen.getByLabelText('Send'));
  await act(async () => {
    // A thread is opened while the search is waiting. Both requests must still have parent 0,
    // because the input reads where the reply belongs before it starts to search.
    chatStore.dispatch(setParentMessageId(7));
    check.resolve({ items: [], hasNext: false });
  });
  expect(sent.map(({ parent }) => parent)).toEqual([0, 0]);
});

test('a text that fails while its writer goes on writing waits until they come back', async () => {
  const sending = holdMessagesBack();
  const channel = await signIn('evelyn');
  chatStore.dispatch(setChannel(channel));
  await showInput(channel);
  await type(field(), 'Emil is in room 412');
  await press(screen.getByLabelText('Send'));
  // The failed text can't return at once, as it would change the field under the writer's hands.
  await type(field(), 'Can you');
  await act(async () => sending.reject(new Error('The service is down')));
  expect(textIn()).toBe('Can you');

  // The loop assigns to the mocked variable itself, so the user leaves and comes back. That alone
  // renders nothing; the dispatch is what makes the input read the new value.
  for (mockIsInView of [false, true])
    await act(async () => void chatStore.dispatch(updateMessageList([])));
  // The failed text comes first, and what was written since follows on a new line.
  expect(textIn()).toBe('Emil is in room 412\nCan you');
});
