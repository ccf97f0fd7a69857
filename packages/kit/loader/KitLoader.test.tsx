import { screen, show } from '#test';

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

test('the colours of the kit know no scheme', () => {
  expect(colorForScheme({ default: 'tan', dark: 'black' })).toBe('tan');
  expect(colorForScheme({ light: 'white', dark: 'black' })).toBeUndefined();
});
