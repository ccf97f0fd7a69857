import { Linking } from 'react-native';

import type { OpenOptions } from './openAddress.web';

/**
 * Opens a URL from outside Keld, such as a web page, an email address or a phone number. Resolves with
 * false if no installed app supports it.
 */
export const openAddress = (address: string, _options?: OpenOptions): Promise<boolean> =>
  Linking.openURL(address).then(
    () => true,
    () => false,
  );

/** Always false on phones, which open URLs in other apps. */
export const runsScript = (_address: string) => false;
