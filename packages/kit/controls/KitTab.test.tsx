/*
 * Presses an active, a plain and a disabled tab, and checks which of them call their handler.
 */
import { press, screen, show } from '#test';

import { KitTab } from './KitTab';

test('a tab can be pressed unless it is disabled', async () => {
  const open = jest.fn();
  await show(
    <>
      <KitTab active onPress={() => open('upcoming')}>
        Upcoming
      </KitTab>
      <KitTab onPress={() => open('past')}>Past ({3})</KitTab>
      <KitTab disabled onPress={() => open('cancelled')}>
        Cancelled
      </KitTab>
    </>,
  );
  for (const name of ['Upcoming', 'Past (3)', 'Cancelled']) await press(screen.getByText(name));
  // The active tab reports its press, too. That `Past (3)` was found shows that its three
  // children, two strings and a number, end up in one text.
  expect(open.mock.calls).toEqual([['upcoming'], ['past']]);
});
