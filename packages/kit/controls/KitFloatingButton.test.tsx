import { press, screen, show } from '#test';

import { KitFloatingButton } from './KitFloatingButton';

const mockKnock = jest.fn();
jest.mock('../touch/haptics', () => ({ knock: (strength: string) => mockKnock(strength) }));

test('a floating button knocks before it acts, and does neither while it is disabled', async () => {
  const send = jest.fn(() => expect(mockKnock.mock.calls).toEqual([['light']]));
  await show(
    <>
      <KitFloatingButton icon="send" onPress={send} />
      <KitFloatingButton icon="add" onPress={send} disabled />
    </>,
  );
  await press(screen.getByRole('button', { name: 'add' }));
  expect(mockKnock).not.toHaveBeenCalled();
  await press(screen.getByRole('button', { name: 'send' }));
  expect(send).toHaveBeenCalledTimes(1);
});
