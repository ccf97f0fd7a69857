import { fireEvent } from '@testing-library/react-native';
import { DeviceEventEmitter, Text } from 'react-native';

import { act, screen, show } from '#test';

import { KitModal } from './KitModal';
import KitModalV2 from './KitModalV2';

const pressBack = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress'));

test('the back button asks a sheet in the screen to close, and leaves messages alone', async () => {
  const close = jest.fn();
  await show(
    <>
      <KitModalV2 isVisible anchorBottom swipeEnabled={false} onClose={close} />
      <KitModalV2 isVisible hasBackdrop={false} onClose={() => close('message')} />
      <KitModalV2 onClose={() => close('hidden')} />
    </>,
  );
  await pressBack();
  expect(close.mock.calls).toEqual([[]]);
});

test('the back button asks a sheet above the screen, which its screen may keep open', async () => {
  const setVisible = jest.fn();
  await show(
    <KitModal visible setVisible={setVisible}>
      <Text>Change e-mail address</Text>
    </KitModal>,
  );
  const [sheet] = screen.container.queryAll(view => view.props.onRequestClose);
  await fireEvent(sheet, 'requestClose');
  expect(setVisible.mock.calls).toEqual([[false]]);
  screen.getByText('Change e-mail address');
});
