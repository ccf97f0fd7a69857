import { dispatch } from '~/kit/dispatch';
import { ENV } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { getActiveAppKey } from '~/kit/NativeHelpers';
import { getStoredItem } from '~/kit/storage';

/** True from the request for a reload until the stored environment is the current one again. */
let isReloadRequested = false;

/**
 * The data on the device belongs to one environment of services. When the scripts run in another
 * one, this asks the shell to reload the app. No screen may start until the root "Common" has cleared
 * the device. Roots that start in the meantime don't request a reload, or the app would reload for ever.
 */
async function isEnvironmentCurrent() {
  try {
    const stored = await getStoredItem('environment');
    if (hostPlatform === 'web' || !stored || stored === ENV) {
      isReloadRequested = false;
      return true;
    }
    if (isReloadRequested) return false;
    isReloadRequested = true;
    await dispatch({ handler: 'app', appkey: await getActiveAppKey(), command: 'reload' });
    return false;
  } catch {
    return false;
  }
}

let check: Promise<boolean> | undefined;

const instance = {
  /** Whether screens may start. Roots that call this at the same time share one check. */
  initialize() {
    check ??= isEnvironmentCurrent().finally(() => {
      check = undefined;
    });
    return check;
  },
};

/** There is one instance for all roots. */
export const EnvironmentService = { getInstance: () => instance };
