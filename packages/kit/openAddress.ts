import { Linking } from 'react-native';

/** Opens an address that came from outside: a page, a mail, a call, another app. */
export async function openAddress(address: string, _options?: { inNewTab?: boolean }) {
  await Linking.openURL(address).catch(() => {}); // no app on this phone knows the scheme
}
