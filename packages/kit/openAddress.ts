import { Linking } from 'react-native';

import type { OpenOptions } from './openAddress.web';

/** Opens a URL from outside Keld, such as a web page, an email address or a phone number. */
export async function openAddress(address: string, _options?: OpenOptions) {
  await Linking.openURL(address).catch(() => {}); // no installed app supports the URL
}

/** Always false on phones, which open URLs in other apps. */
export const runsScript = (_address: string) => false;
