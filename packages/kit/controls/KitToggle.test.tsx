import { press, screen, show } from '#test';

import { KitToggle } from './KitToggle';

const mockKnock = jest.fn();
jest.mock('../touch/haptics', () => ({ knock: (strength: string) => mockKnock(strength) }));

test('a switch asks for the other state and leaves it to its screen', async () => {
  const ask = jest.fn();
  await show(
    <>
      <KitToggle onToggle={ask} />
      <KitToggle isOn onToggle={ask} />
    </>,
  );
  for (const toggle of screen.getAllByRole('switch')) {
    await press(toggle);
    await press(toggle);
  }
  expect(ask.mock.calls).toEqual([[true], [true], [false], [false]]);
  expect(mockKnock.mock.calls[0]).toEqual(['medium']);
});
