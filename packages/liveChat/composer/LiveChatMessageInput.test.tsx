/*
 * Runs the input with the real sendDraft and a fake service, to check what happens to a text that
 * fails while the next one is being written, and when its message turns up after all. On the web,
 * it also checks which presses of Enter send.
 */
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

import { act, press, screen, show, type } from '#test';

import type { ChatMessage } from '~/chatClient/ChatClient';
import { type DraftKeeper, sendDraft, type Unsent } from '~/chatClient/composer/draft';

import { LiveChatMessageInput } from './LiveChatMessageInput';

const field = () => screen.getByLabelText('Write a message...');
/**
 * React Native's test elements keep the value in their props, DOM elements have it directly.
 */
const valueOf = (input: any): string => input.props?.value ?? input.value;
const send = () => press(screen.getByLabelText('Send'));

test('a text that could not be sent returns, and leaves the field if its message has arrived', async () => {
  // Stands for the send in progress. The variable is replaced after each failure, so the next send
  // gets a promise that is still open.
  let sending = Promise.withResolvers<Unsent | undefined>();
  const sent: string[] = [];
  const showFailure = jest.fn();
  let receive = (_messages: ChatMessage[]) => {};
  function Chat() {
    const [messages, setMessages] = useState<ChatMessage[]>([]);
    // The void matters: an arrow function without it would return setMessages, and React would
    // call that as the effect's cleanup.
    useEffect(() => void (receive = setMessages), []);
    const send = (draft: DraftKeeper) =>
      void sendDraft(draft, {
        findArrived: async () => [],
        sendText(text) {
          sent.push(text);
          return sending.promise;
        },
        showFailure,
      });
    return <LiveChatMessageInput onSend={send} disabled={false} messages={messages} />;
  }
  const fail = async (text: string) => {
    // The text also serves as the request id, so messageOf can later build the message that
    // belongs to it.
    await act(async () => sending.resolve({ text, reqId: text }));
    sending = Promise.withResolvers();
  };
  await show(<Chat />);
  expect(screen.queryByLabelText('Send')).toBeNull();
  // Spaces make the button appear, but pressing it must send nothing.
  await type(field(), '  ');
  await send();
  expect(sent).toEqual([]);

  await type(field(), ' Good morning ');
  await send();
  // The spaces around the text are sent as typed; trimming only decides whether there is something
  // to send.
  expect(sent).toEqual([' Good morning ']);
  expect(valueOf(field())).toBe('');
  await type(field(), 'The next one');
  await fail(' Good morning ');
  expect(showFailure).toHaveBeenCalledTimes(1);
  // The failed text must not overwrite what was typed meanwhile. It waits until the field is free,
  // which happens with the next send.
  expect(valueOf(field())).toBe('The next one');
  await send();
  expect(valueOf(field())).toBe(' Good morning ');

  const messageOf = (reqId: string) => ({ messageId: 7, reqId }) as ChatMessage;
  // A message with another request id says nothing about the failed text, so it stays. The one
  // with the same id shows that it did arrive, and the field is cleared to avoid sending it twice.
  await act(async () => receive([messageOf('Another one')]));
  expect(valueOf(field())).toBe(' Good morning ');
  await act(async () => receive([messageOf(' Good morning ')]));
  expect(valueOf(field())).toBe('');
});

// The test sends real DOM keyboard events, which exist only on the web.
if (Platform.OS === 'web') {
  test.each([
    ['sends', {}, true],
    ['with Shift adds a line', { shiftKey: true }, false],
    ['ends a Japanese word', { isComposing: true }, false],
  ])('Enter %s', async (_, keys, isSent) => {
    const onSend = jest.fn();
    await show(<LiveChatMessageInput onSend={onSend} disabled={false} messages={[]} />);
    await type(field(), 'おはよう');
    // It has to bubble, because React listens at the root and not on the field.
    const event = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, ...keys });
    await act(async () => void (field() as unknown as Element).dispatchEvent(event));
    expect(onSend).toHaveBeenCalledTimes(isSent ? 1 : 0);
  });
}
