/*
 * Checks that the content of a tab is created on the first visit and kept after that. Each tab
 * holds a counter that records its start and has a number to lose.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show } from '#test';

import { KitTabGroup, KitTabGroupTab } from './KitTabGroup';

const started = jest.fn();

function Counter({ name }: { name: string }) {
  const [count, setCount] = useState(0);
  // An initialiser of `useState` runs when the component mounts, not on later renders, so a second
  // call would reveal a new mount.
  useState(() => started(name));
  return <Text onPress={() => setCount(count + 1)}>{`${name} ${count}`}</Text>;
}

test('a tab starts when it is first opened, and keeps its state', async () => {
  await show(
    <KitTabGroup initialRouteName="Media">
      <KitTabGroupTab name="Media">{() => <Counter name="sermons" />}</KitTabGroupTab>
      <KitTabGroupTab name="Apps" options={{ title: 'Campuses' }}>
        {() => <Counter name="places" />}
      </KitTabGroupTab>
    </KitTabGroup>,
  );
  await press(screen.getByText('sermons 0'));
  expect(started.mock.calls).toEqual([['sermons']]);
  await press(screen.getByRole('tab', { name: 'Campuses' }));
  // `getByText` throws when nothing matches, so this line is a check although it has no `expect`.
  screen.getByText('places 0');
  expect(screen.getByRole('tab', { name: 'Campuses', selected: true })).toBeTruthy();
  await press(screen.getByRole('tab', { name: 'Media' }));
  screen.getByText('sermons 1');
  // The return to Media adds no third start, which fits the count of 1 that it kept.
  expect(started.mock.calls).toEqual([['sermons'], ['places']]);
});
