import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import { PermissionsAndroid, Platform } from 'react-native';

import { logError } from '~/kit/crashReporter';
import i18n from '~/kit/i18n';

import type { DeviceContact } from './DeviceContact';

const fields = [
  ContactField.GIVEN_NAME,
  ContactField.FAMILY_NAME,
  ContactField.PHONES,
  ContactField.EMAILS,
] as const;

/** Android shows it to users who have refused before. */
const rationale = {
  title: i18n.t('messaging:accessContactsTitle'),
  message: i18n.t('messaging:accessContactsDescription'),
  buttonNeutral: i18n.t('messaging:buttonTitleAskMeLater'),
  buttonNegative: i18n.t('common:buttonTitleCancel'),
  buttonPositive: i18n.t('messaging:buttonTitleOk'),
};

async function requestPermission() {
  if (Platform.OS !== 'android') return (await requestPermissionsAsync()).granted;
  const { READ_CONTACTS } = PermissionsAndroid.PERMISSIONS;
  return (await PermissionsAndroid.request(READ_CONTACTS, rationale)) === 'granted';
}

/** The people in the phone's address book. Empty if the user doesn't allow it. Never rejects. */
export async function readContacts(): Promise<DeviceContact[]> {
  try {
    return (await requestPermission()) ? await Contact.getAllDetails(fields) : [];
  } catch (error) {
    logError(error);
    return [];
  }
}
