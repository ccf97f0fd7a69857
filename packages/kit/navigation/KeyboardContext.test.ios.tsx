/*
 * Checks that keyboard events reach the components inside a `KeyboardContextProvider`, and that a
 * provider which unmounts removes its own listeners and leaves those of the others alone.
 */
import { useState } from 'react';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { KeyboardContextProvider, useKeyboardContext } from './KeyboardContext';

function Height({ of }: { of: string }) {
  // Outside a provider this is the default event, which has no `show`, so the text is "down".
  const { show: isUp, endCoordinates } = useKeyboardContext().keyboardEvent;
  return <Text>{`${of}: ${isUp ? endCoordinates.height : 'down'}`}</Text>;
}

function Chat() {
  const [isReplying, setReplying] = useState(true);
  return (
    <>
      <KeyboardContextProvider>
        <Height of="chat" />
      </KeyboardContextProvider>
      {isReplying && (
        <KeyboardContextProvider>
          <Height of="reply" />
        </KeyboardContextProvider>
      )}
      <Height of="outside" />
      <Text onPress={() => setReplying(false)}>send</Text>
    </>
  );
}

const keyboard = (name: string, height: number) =>
  act(async () => DeviceEventEmitter.emit(name, { duration: 250, endCoordinates: { height } }));

test('still follows the keyboard after another provider has unmounted', async () => {
  await show(<Chat />);
  await keyboard('keyboardWillShow', 336);
  screen.getByText('chat: 336');
  screen.getByText('reply: 336');
  screen.getByText('outside: down');

  await press(screen.getByText('send'));
  // The event still carries a height of 336. "down" comes from the `show` flag, which the provider
  // sets by the name of the event.
  await keyboard('keyboardWillHide', 336);
  screen.getByText('chat: down');
});
