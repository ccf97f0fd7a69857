/*
 * Checks that message data of the wrong shape can't take down the rows around it. Each case
 * renders a broken message twice under one store: as a row of its own, and as the quote in a
 * reply.
 */
import { Provider } from 'react-redux';

import { screen, show } from '#test';

import type { GroupMessage } from '~/chatClient/GroupChannel';
import chatStore from '~/chatCore/store/chatStore';

import { ChatContext } from '../ChatContext';
import { Message } from './Message';

jest.mock('#chatSdk', () => require('#test/fakeChat'));

const messageOf = (fields: object) =>
  ({
    messageId: 1,
    createdAt: 1,
    message: 'Hello',
    customType: 'text',
    channelUrl: 'ours',
    reactions: [],
    isAdminMessage: () => false,
    ...fields,
  }) as unknown as GroupMessage;

/**
 * An object where text is expected: React throws when it has to render one as a child.
 */
const foreign = { unknown: true };

// everybody in a conversation can send any data, and it is shown on the devices of all others
test.each([
  ['media', { title: foreign, image: foreign }],
  ['bible', { osis: foreign, versionId: foreign, displayReference: foreign }],
  ['poll', { options: 'Yes' }],
  ['gif', { uri: foreign }],
  ['groupevent', { groupEvent: { title: foreign, timezone: foreign } }],
])('a %s message with foreign data does not close the conversation', async (customType, data) => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // React prints what a boundary catches
  const message = messageOf({ customType, data: JSON.stringify(data) });
  // `inChannel` makes the reply quote the broken message from the context.
  const reply = messageOf({ message: 'An answer', data: JSON.stringify({ inChannel: true }) });
  await show(
    <Provider store={chatStore}>
      <Message message={message} />
      <ChatContext value={{ repliedMessage: message }}>
        <Message message={reply} />
      </ChatContext>
    </Provider>,
  );
  // An error that no boundary catches would unmount the whole tree, and the answer with it.
  expect(screen.getByText('An answer')).toBeTruthy();
});
