/*
 * Checks which views receive an emoji when several share one provider. Three composers note what
 * they get in `received`: two listen for their own choices, the third for all of them. Each round
 * opens the picker from one view, chooses, and waits for the picker to close.
 */
import { useEffect } from 'react';
import { Text as MockText } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { EmojiPickerProvider, useEmojiPickerContext } from './EmojiPickerContext';

// Jest lifts this call above the imports and accepts outside names in the factory only if they
// begin with "mock", in any case, hence `MockText`.
jest.mock('~/kit/emoji/KitEmojiPicker', () => ({
  KitEmojiPicker: (props: { onEmojiSelected(choice: object): void }) => (
    <MockText onPress={() => props.onEmojiSelected({ emoji: '🌻' })}>sunflower</MockText>
  ),
}));

const received: string[] = [];

function Composer({ name, isForAll }: { name: string; isForAll?: boolean }) {
  const { selectedEmoji, setIsEmojiPickerOpen } = useEmojiPickerContext(isForAll);
  // The guard skips the reset to undefined that follows each choice.
  useEffect(() => {
    if (selectedEmoji) received.push(`${name} ${selectedEmoji.emoji}`);
  }, [selectedEmoji, name]);
  return <MockText onPress={() => setIsEmojiPickerOpen(true)}>{name}</MockText>;
}

test('an emoji goes to the view that opened the picker, also the same one twice', async () => {
  await show(
    <EmojiPickerProvider>
      <Composer name="conversation" />
      <Composer name="thread" />
      <Composer name="listener" isForAll />
    </EmojiPickerProvider>,
  );
  for (const view of ['thread', 'thread', 'conversation']) {
    await press(screen.getByText(view));
    await press(await screen.findByText('sunflower'));
    await waitFor(() => expect(screen.queryByText('sunflower')).toBeNull());
  }
  const choices = ['thread 🌻', 'thread 🌻', 'conversation 🌻'];
  expect(received.filter(choice => !choice.startsWith('listener'))).toEqual(choices);
  // Three choices reach two views each, the opener and the listener, which makes 6. A choice that
  // leaked to another view would raise the number.
  expect(received).toHaveLength(6);
});
