import { press, screen, show } from '#test';

import { KitCheckmark } from './KitCheckmark';

const mockHappened: unknown[] = [];
jest.mock('../touch/haptics', () => ({ knock: () => mockHappened.push('knock') }));

test('a press is felt before the box asks for its other state', async () => {
  const onToggle = (checked: boolean) => mockHappened.push(checked);
  await show(
    <>
      <KitCheckmark checked onToggle={onToggle} />
      <KitCheckmark checked={false} onToggle={onToggle} />
    </>,
  );
  for (const box of screen.getAllByRole('checkbox')) await press(box);
  expect(mockHappened).toEqual(['knock', false, 'knock', true]);
});
