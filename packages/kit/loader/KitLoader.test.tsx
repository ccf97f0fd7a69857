import { act, screen, show } from '#test';

import { colorForScheme } from './colorForScheme';
import { KitLoader } from './KitLoader';

test('a screen reader hears that something loads, while it does', async () => {
  await show(
    <>
      <KitLoader />
      <KitLoader animating={false} />
    </>,
  );
  expect(screen.getAllByLabelText('Loading...')).toHaveLength(1);
});

test('a short wait shows nothing', async () => {
  jest.useFakeTimers();
  await show(<KitLoader delay={500} />);
  expect(screen.queryByLabelText('Loading...')).toBeNull();
  await act(async () => jest.advanceTimersByTime(500));
  screen.getByLabelText('Loading...');
  jest.useRealTimers();
});

test('the colours of the kit know no scheme', () => {
  expect(colorForScheme({ default: 'tan', dark: 'black' })).toBe('tan');
  expect(colorForScheme({ light: 'white', dark: 'black' })).toBeUndefined();
});
