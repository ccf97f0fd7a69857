import { dispatch } from '~/kit/dispatch';
import { ENV } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { getActiveAppKey } from '~/kit/NativeHelpers';
import { getStoredItem } from '~/kit/storage';

/**
 * What is on the device belongs to one environment of services. When the scripts run in another
 * one, the shell is asked to load the app anew, and until then no screen may start.
 */
async function isEnvironmentCurrent() {
  try {
    const stored = await getStoredItem('environment');
    if (hostPlatform === 'web' || !stored || stored === ENV) return true;
    await dispatch({ handler: 'app', appkey: await getActiveAppKey(), command: 'reload' });
    return false;
  } catch {
    return false;
  }
}

let check: Promise<boolean> | undefined;

export const EnvironmentService = {
  /** Whether screens may start. Roots that ask at the same time share one check, and one reload. */
  initialize() {
    check ??= isEnvironmentCurrent().finally(() => {
      check = undefined;
    });
    return check;
  },
};
