import { retrieveBibleSettingsFromDevice, retrieveGlobalDataFromDevice } from '../deviceStorage';

const hasChosenVersion = () =>
  retrieveGlobalDataFromDevice('@isKJVBibleDefaultTranslation').then(
    () => true,
    () => false,
  );

/** The translation that the user has chosen in the Bible reader, or else the default one. */
export async function getBibleVersion(isKingJamesDefault: boolean) {
  try {
    const { id } = (await retrieveBibleSettingsFromDevice()).versionDetails;
    if (id) return id;
  } catch {
    // the user has never opened the reader
  }
  return isKingJamesDefault && !(await hasChosenVersion()) ? 'KJV' : 'NIV';
}
