/*
 * Reads the installer and the device model from the app headers, once per mount. The state stays
 * undefined until the check ends, and an error ends it with false, so a caller that waits for
 * completion isn't held up by a failure.
 */
import { useEffect, useState } from 'react';

import { GetAppHeaders } from '~/kit/appHeaders';
import { logError } from '~/kit/crashReporter';
import { hostPlatform } from '~/kit/host';

/** Whether the app was installed from Amazon's store, as on a Kindle. Never rejects. */
export async function checkIsKindle() {
  if (hostPlatform !== 'android') return false;
  try {
    const headers = await GetAppHeaders();
    const source = headers['tov-package-source'];
    const model = headers['tov-device-model'];
    if (!source || !model) return false;
    const isOwnInstaller = source.includes('com.android.packageinstaller');
    // With the system's installer, "KFTT" gives true and "Pixel" false.
    return source.includes('com.amazon') || (isOwnInstaller && model.startsWith('KF'));
  } catch (error) {
    logError(error);
    return false;
  }
}

export function useIsKindle() {
  const [isKindle, setIsKindle] = useState<boolean>();
  useEffect(() => void checkIsKindle().then(setIsKindle), []);
  return { isKindle: isKindle ?? false, isKindleCheckComplete: isKindle !== undefined };
}
