import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

import { act, press, screen, show, type } from '#test';

import { LiveChatMessageInput } from './LiveChatMessageInput';

const field = () => screen.getByLabelText('Write a message...');
const valueOf = (input: any): string => input.props?.value ?? input.value;
const send = () => press(screen.getByLabelText('Send'));

test('keeps a text that can’t be sent, and returns one that failed to an empty field', async () => {
  let finish = (_isSent: boolean) => {};
  const sendMessage = jest.fn((_text: string): Promise<boolean> | undefined => undefined);
  await show(<LiveChatMessageInput sendMessage={sendMessage} disabled={false} />);
  expect(screen.queryByLabelText('Send')).toBeNull();

  await type(field(), '  ');
  await send();
  expect(sendMessage).not.toHaveBeenCalled();

  await type(field(), ' Good morning ');
  await send();
  expect(sendMessage).toHaveBeenCalledWith(' Good morning ');
  expect(valueOf(field())).toBe(' Good morning ');

  sendMessage.mockImplementation(() => new Promise(resolve => (finish = resolve)));
  await send();
  expect(valueOf(field())).toBe('');
  await act(async () => finish(false));
  expect(valueOf(field())).toBe(' Good morning ');

  await send();
  await type(field(), 'The next one');
  await act(async () => finish(false));
  expect(valueOf(field())).toBe('The next one');
});

test('a restored text leaves the field if its message has arrived', async () => {
  const sending = Promise.withResolvers<boolean>();
  let find = (_texts: string[]) => {};
  function Chat() {
    const [texts, setTexts] = useState<string[]>([]);
    useEffect(() => void (find = setTexts), []);
    return (
      <LiveChatMessageInput
        sendMessage={() => sending.promise}
        disabled={false}
        arrivedTexts={texts}
      />
    );
  }
  await show(<Chat />);
  await type(field(), 'Good morning');
  await send();
  await act(async () => sending.resolve(false));
  expect(valueOf(field())).toBe('Good morning');
  await act(async () => find(['Another one']));
  expect(valueOf(field())).toBe('Good morning');
  await act(async () => find(['Good morning']));
  expect(valueOf(field())).toBe('');
});

if (Platform.OS === 'web') {
  test.each([
    ['sends', {}, true],
    ['with Shift adds a line', { shiftKey: true }, false],
    ['ends a Japanese word', { isComposing: true }, false],
  ])('Enter %s', async (_, keys, isSent) => {
    const sendMessage = jest.fn(async () => true);
    await show(<LiveChatMessageInput sendMessage={sendMessage} disabled={false} />);
    await type(field(), 'おはよう');
    const event = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, ...keys });
    await act(async () => void (field() as unknown as Element).dispatchEvent(event));
    expect(sendMessage).toHaveBeenCalledTimes(isSent ? 1 : 0);
  });
}
