import { retrieveBibleSettingsFromDevice, retrieveGlobalDataFromDevice } from '../deviceStorage';

const hasChosenVersion = () =>
  retrieveGlobalDataFromDevice('@isKJVBibleDefaultTranslation').then(
    () => true,
    () => false,
  );

/** The translation that somebody reads in the Bible reader, or the default for who never chose one. */
export async function getBibleVersion(isKingJamesDefault: boolean) {
  try {
    const { id } = (await retrieveBibleSettingsFromDevice()).versionDetails;
    if (id) return id;
  } catch {
    // they have never opened the reader
  }
  return isKingJamesDefault && !(await hasChosenVersion()) ? 'KJV' : 'NIV';
}
