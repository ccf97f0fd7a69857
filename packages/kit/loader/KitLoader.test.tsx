/*
 * Checks when `KitLoader` is announced to screen readers and how `delay` affects it, using the
 * label as the sign that the loader is there. The last test covers the choice of colours by
 * `colorForScheme`.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { colorForScheme } from './colorForScheme';
import { KitLoader } from './KitLoader';

test('has a label for screen readers while it is animating', async () => {
  await show(
    <>
      <KitLoader />
      <KitLoader animating={false} />
    </>,
  );
  expect(screen.getAllByLabelText('Loading...')).toHaveLength(1);
});

test('shows nothing until the delay is over', async () => {
  jest.useFakeTimers();
  await show(<KitLoader delay={500} />);
  expect(screen.queryByLabelText('Loading...')).toBeNull();
  // The end of the delay changes state, so the timers advance inside `act`.
  await act(async () => jest.advanceTimersByTime(500));
  screen.getByLabelText('Loading...');
  jest.useRealTimers();
});

test('shows at once when it is turned on later, whatever the delay', async () => {
  function Work() {
    const [isBusy, setBusy] = useState(false);
    return (
      <>
        <Text onPress={() => setBusy(true)}>Start</Text>
        <KitLoader delay={60_000} animating={isBusy} />
      </>
    );
  }
  await show(<Work />);
  await press(screen.getByText('Start'));
  screen.getByLabelText('Loading...');
});

test('the colours of the kit are the same in all schemes', () => {
  expect(colorForScheme({ default: 'tan', dark: 'black' })).toBe('tan');
  // Without a `default` there is no colour, even if `light` is given.
  expect(colorForScheme({ light: 'white', dark: 'black' })).toBeUndefined();
});
