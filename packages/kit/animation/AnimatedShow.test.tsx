/*
 * Hides content through a press and checks what happens after the fade: by default the child
 * unmounts, and with `keepElementSize` it stays mounted.
 */
import { useEffect, useState } from 'react';
import { Text } from 'react-native';

import { press, screen, show, waitFor } from '#test';

import { AnimatedShow } from './AnimatedShow';

const unmounted = jest.fn();
const hidden = jest.fn();

function Controls() {
  // The effect returns the mock as its cleanup, so a call means that `Controls` has unmounted.
  useEffect(() => unmounted, []);
  return <Text>Pause</Text>;
}

function Player({ keepElementSize = false }) {
  const [isShown, setShown] = useState(true);
  return (
    <>
      <Text onPress={() => setShown(false)}>Hide</Text>
      <AnimatedShow show={isShown} onHidden={hidden} keepElementSize={keepElementSize}>
        <Controls />
      </AnimatedShow>
    </>
  );
}

test.each([
  ['unmounts', false, 1],
  ['keeps its place', true, 0],
])('hidden content %s', async (_, keepElementSize, unmounts) => {
  jest.clearAllMocks();
  await show(<Player keepElementSize={keepElementSize} />);
  await press(screen.getByText('Hide'));
  // Waiting for the end of the fade comes first, since a count of 0 unmounts would also hold
  // before it.
  await waitFor(() => expect(hidden).toHaveBeenCalledTimes(1));
  await waitFor(() => expect(unmounted).toHaveBeenCalledTimes(unmounts));
});
