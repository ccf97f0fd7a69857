import { Linking } from 'react-native';

import type { OpenOptions } from './openAddress.web';

/** Opens an address that came from outside: a page, a mail, a call, another app. */
export async function openAddress(address: string, _options?: OpenOptions) {
  await Linking.openURL(address).catch(() => {}); // no app on this phone knows the scheme
}

/** Phones open every address outside the app, where it can run nothing of ours. */
export const runsScript = (_address: string) => false;
