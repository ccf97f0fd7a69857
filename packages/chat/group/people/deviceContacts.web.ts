import { NativeModules } from 'react-native';

import type { DeviceContact } from './DeviceContact';

/** Browsers have no address book, but a page that simulates a phone does. */
export const readContacts = async (): Promise<DeviceContact[]> =>
  NativeModules.Contacts?.read() ?? [];
