import { act, screen, show } from '#test';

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
  await act(async () => jest.advanceTimersByTime(500));
  screen.getByLabelText('Loading...');
  jest.useRealTimers();
});

test('the colours of the kit are the same in all schemes', () => {
  expect(colorForScheme({ default: 'tan', dark: 'black' })).toBe('tan');
  expect(colorForScheme({ light: 'white', dark: 'black' })).toBeUndefined();
});
