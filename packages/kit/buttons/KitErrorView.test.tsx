/*
 * Renders the error view with code 404 and presses its button once, which must call `onRetry`
 * exactly once.
 */
import { press, screen, show } from '#test';

import { KitErrorView } from './KitErrorView';

test('shows the error code and a button to retry', async () => {
  const onRetry = jest.fn();
  await show(<KitErrorView errorCode={404} onRetry={onRetry} />);
  expect(screen.getByText('Error code 404')).toBeTruthy();
  await press(screen.getByRole('button', { name: 'Retry' }));
  expect(onRetry).toHaveBeenCalledTimes(1);
});
