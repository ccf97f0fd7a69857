/*
 * Mounts a `KitList` in a row of another one, unmounts both at once or after a second, and checks
 * that no timer is left.
 */
import { render } from '@testing-library/react';
import { Text } from 'react-native';

import { KitList } from './KitList';

afterEach(() => jest.useRealTimers());

test.each([0, 1000])(
  'a nested list that is unmounted after %d ms leaves no timers behind',
  async stayMs => {
    jest.useFakeTimers();
    const days = ['Saturday', 'Sunday'];
    const inner = <KitList data={days} renderItem={({ item }) => <Text>{item}</Text>} />;
    const { unmount } = render(<KitList data={['week']} renderItem={() => inner} />);
    await jest.advanceTimersByTimeAsync(stayMs);
    unmount();
    // Timers that end by themselves get five seconds to do so.
    await jest.advanceTimersByTimeAsync(5000);
    expect(jest.getTimerCount()).toBe(0);
  },
);
