/*
 * Walks one test through a series of stored environments. Their order matters, because the reload
 * flag lives in the module and each start meets what the one before it left.
 */
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { setStoredItem } from '~/kit/storage';

import { EnvironmentService } from './EnvironmentService';

jest.mock('~/kit/dispatch', () => ({ dispatch: jest.fn() }));

test('phones reload before any screen starts if the stored data is of another environment', async () => {
  const initialize = () => EnvironmentService.getInstance().initialize();
  const start = () => Promise.all([initialize(), initialize()]);
  expect(await start()).toEqual([true, true]);
  await setStoredItem('environment', 'dev');
  expect(await start()).toEqual([true, true]);
  expect(dispatch).not.toHaveBeenCalled();

  await setStoredItem('environment', 'stage');
  const isWeb = hostPlatform === 'web';
  expect(await start()).toEqual([isWeb, isWeb]);
  // On a phone the reload is already requested by now, so this start is refused without a second
  // dispatch.
  expect(await start()).toEqual([isWeb, isWeb]);
  expect(dispatch).toHaveBeenCalledTimes(isWeb ? 0 : 1);

  await setStoredItem('environment', 'dev');
  expect(await start()).toEqual([true, true]);
});
