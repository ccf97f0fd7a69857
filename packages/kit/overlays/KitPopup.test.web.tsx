/*
 * Tests the browser popup in both modes: with its own state, opened by its trigger, and with its
 * state held by the screen.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { KitPopup } from './KitPopup';

/**
 * Waits, because the popup's script loads on first use and nothing is rendered in its place until
 * then.
 */
const isShown = (text: string) => waitFor(() => screen.getByText(text));
const isGone = (text: string) => waitFor(() => expect(screen.queryByText(text)).toBeNull());

test('opens with a click and closes with the next one', async () => {
  const setIsOpen = jest.fn();
  await show(
    <KitPopup triggerType="click" content={<Text>Delete event</Text>} setIsOpen={setIsOpen}>
      <Text>More</Text>
    </KitPopup>,
  );
  await press(screen.getByText('More'));
  await isShown('Delete event');
  expect(setIsOpen).not.toHaveBeenCalled();
  await press(screen.getByText('More'));
  await isGone('Delete event');
  // Exactly one call: opening changes just the popup's own state, and closing reports false.
  expect(setIsOpen.mock.calls).toEqual([[false]]);
});

// The switch lies outside the popup, so `isOpen` alone must open it, without the mouse or focus
// reaching the trigger first.
test('can be opened and closed by the screen', async () => {
  function Filter() {
    const [isOpen, setIsOpen] = useState(false);
    return (
      <>
        <Text onPress={() => setIsOpen(!isOpen)}>Switch</Text>
        <KitPopup content={<Text>Near me</Text>} isOpen={isOpen} setIsOpen={setIsOpen}>
          <Text>Filter</Text>
        </KitPopup>
      </>
    );
  }
  await show(<Filter />);
  await press(screen.getByText('Switch'));
  await isShown('Near me');
  await press(screen.getByText('Switch'));
  await isGone('Near me');
});
