/*
 * Starts and stops a `KitLoader` with a button and reads its computed opacity, with and without
 * `hidesWhenStopped`.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show } from '#test';

import { KitLoader } from './KitLoader';

// in browser tests, animations end immediately
function Work({ hidesWhenStopped }: { hidesWhenStopped: boolean }) {
  const [animating, setAnimating] = useState(false);
  return (
    <>
      <Text onPress={() => setAnimating(!animating)}>Start or stop</Text>
      <KitLoader testID="loader" animating={animating} hidesWhenStopped={hidesWhenStopped} />
    </>
  );
}

test.each([
  ['disappears', true, '0'],
  ['stays', false, '1'],
])('appears when it starts, and %s when it stops', async (_, hidesWhenStopped, opacity) => {
  await show(<Work hidesWhenStopped={hidesWhenStopped} />);
  const loader = screen.getByTestId('loader') as unknown as HTMLElement;
  // The test ID is on the outer container. The opacity is set on its first child, the root of
  // `HalfRings`.
  const getOpacity = () => getComputedStyle(loader.firstElementChild!).opacity;

  // Before the first start the loader is hidden in both cases, even if it would stay after a stop.
  expect(getOpacity()).toBe('0');
  await press(screen.getByText('Start or stop'));
  expect(getOpacity()).toBe('1');
  await press(screen.getByText('Start or stop'));
  expect(getOpacity()).toBe(opacity);
});
