/*
 * Checks when the modals mount and unmount their content, in which order their callbacks run, and
 * which theme the content gets. The first two tests keep the visibility in a small component, as a
 * real screen does, and look for the content at the moment the closing callback runs.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { ThemeContextWrapper, useThemeContext } from '../ThemeContext';
import { KitModal } from './KitModal';
import KitModalV2 from './KitModalV2';

test('mounts its content while it is open, and reports when it has opened and closed', async () => {
  // Filled by the callbacks in order. A closing callback that ran with the content still mounted
  // would add 'still there' instead of 'hidden'.
  const events: string[] = [];
  function Screen() {
    const [isVisible, setVisible] = useState(false);
    return (
      <>
        <Text onPress={() => setVisible(true)}>Open</Text>
        <KitModalV2
          isVisible={isVisible}
          onModalShow={() => events.push('shown')}
          onModalHide={() => events.push(screen.queryByText('Close') ? 'still there' : 'hidden')}>
          <Text onPress={() => setVisible(false)}>Close</Text>
        </KitModalV2>
      </>
    );
  }
  await show(<Screen />);
  expect(screen.queryByText('Close')).toBeNull();
  await press(screen.getByText('Open'));
  await waitFor(() => expect(events).toEqual(['shown']));
  await press(screen.getByText('Close'));
  await waitFor(() => expect(events).toEqual(['shown', 'hidden']));
});

test('calls onClose after the sheet has closed', async () => {
  // Returns what is on the screen when it is called, so the null expected below proves that the
  // content was gone by then.
  const clearMessage = jest.fn(() => screen.queryByText('Copy'));
  function Actions() {
    const [visible, setVisible] = useState(true);
    return (
      <KitModal visible={visible} setVisible={setVisible} onClose={clearMessage}>
        <Text onPress={() => setVisible(false)}>Copy</Text>
      </KitModal>
    );
  }
  await show(<Actions />);
  await press(screen.getByText('Copy'));
  await waitFor(() => expect(clearMessage).toHaveBeenCalledTimes(1));
  expect(clearMessage).toHaveReturnedWith(null);
});

// Without a background in `modalStyle` the card is white and `OnWhite` wraps the content, which
// turns the outer 'dark' into 'light'. With black there is no wrapper, so 'dark' remains.
test.each([
  ['white', undefined, 'light'],
  ['a colour of its own', { backgroundColor: 'black' }, 'dark'],
])('texts are readable on a card in %s', async (_, modalStyle, scheme) => {
  const Scheme = () => <Text>{useThemeContext().theme}</Text>;
  await show(
    <ThemeContextWrapper theme="dark">
      <KitModalV2 isVisible modalStyle={modalStyle}>
        <Scheme />
      </KitModalV2>
    </ThemeContextWrapper>,
  );
  // Needs no `expect`, because `getByText` throws when nothing matches.
  screen.getByText(scheme);
});
