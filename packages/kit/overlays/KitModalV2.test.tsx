import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { ThemeContextWrapper, useThemeContext } from '../ThemeContext';
import { KitModal } from './KitModal';
import KitModalV2 from './KitModalV2';

test('the content comes with opening and goes after closing, and the owner hears of both', async () => {
  const heard: string[] = [];
  function Screen() {
    const [isVisible, setVisible] = useState(false);
    return (
      <>
        <Text onPress={() => setVisible(true)}>Open</Text>
        <KitModalV2
          isVisible={isVisible}
          onModalShow={() => heard.push('shown')}
          onModalHide={() => heard.push(screen.queryByText('Close') ? 'still there' : 'hidden')}>
          <Text onPress={() => setVisible(false)}>Close</Text>
        </KitModalV2>
      </>
    );
  }
  await show(<Screen />);
  expect(screen.queryByText('Close')).toBeNull();
  await press(screen.getByText('Open'));
  await waitFor(() => expect(heard).toEqual(['shown']));
  await press(screen.getByText('Close'));
  await waitFor(() => expect(heard).toEqual(['shown', 'hidden']));
});

test('a sheet tells its screen once it has gone', async () => {
  const clearMessage = jest.fn();
  function Actions() {
    const [visible, setVisible] = useState(true);
    return (
      <KitModal {...{ visible, setVisible }} onClose={clearMessage}>
        <Text onPress={() => setVisible(false)}>Copy</Text>
      </KitModal>
    );
  }
  await show(<Actions />);
  await press(screen.getByText('Copy'));
  expect(clearMessage).not.toHaveBeenCalled();
  await waitFor(() => expect(clearMessage).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('Copy')).toBeNull();
});

test.each([
  ['white', undefined, 'light'],
  ['its own colour', { backgroundColor: 'black' }, 'dark'],
])('texts are readable on a card in %s', async (_, modalStyle, scheme) => {
  const Scheme = () => <Text>{useThemeContext().theme}</Text>;
  await show(
    <ThemeContextWrapper theme="dark">
      <KitModalV2 isVisible modalStyle={modalStyle}>
        <Scheme />
      </KitModalV2>
    </ThemeContextWrapper>,
  );
  screen.getByText(scheme);
});
