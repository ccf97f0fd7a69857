/*
 * Checks on Android that going back only asks for a sheet to be closed, and that the right one is
 * asked.
 */
import { fireEvent } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, screen, show } from '#test';

import { KitModal } from './KitModal';
import KitModalV2 from './KitModalV2';

const pressBack = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress'));

test('the back button calls onClose of an open sheet, but not of a message', async () => {
  const close = jest.fn();
  await show(
    <>
      <KitModalV2 isVisible anchorBottom swipeEnabled={false} onClose={close} />
      <KitModalV2 isVisible hasBackdrop={false} onClose={() => close('message')} />
      <KitModalV2 onClose={() => close('hidden')} />
    </>,
  );
  await pressBack();
  // One call without arguments. The message and the hidden modal would have added their names to
  // the list.
  expect(close.mock.calls).toEqual([[]]);
});

test('a sheet stays open after the back button until its screen closes it', async () => {
  const setVisible = jest.fn();
  await show(
    <KitModal visible setVisible={setVisible}>
      <Text>Change e-mail address</Text>
    </KitModal>,
  );
  // The native modal has no text or label of its own, so it is found by its handler.
  const [sheet] = screen.container.queryAll(view => view.props.onRequestClose);
  await fireEvent(sheet, 'requestClose');
  expect(setVisible.mock.calls).toEqual([[false]]);
  // The mock never changes `visible`, so the content must still be there. `getByText` throws if it
  // is not.
  screen.getByText('Change e-mail address');
});
