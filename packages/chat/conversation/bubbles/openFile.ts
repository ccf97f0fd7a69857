/*
 * Downloads into the document folder under a cleaned name and then previews the file, if the
 * device can. Each way to fail ends in a notice.
 */
import { File, Paths } from 'expo-file-system';

import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

import { isWebPage } from './openWebPage';
import { toFileName } from './toFileName';

/** Downloads a file and opens it in another app. */
export async function openFile(name: string | undefined, fromUrl: string | undefined) {
  KitSnack.show(i18n.t('messaging:downloading'));
  try {
    // Thrown inside the try, so a wrong address gives the same notice as a failed download.
    if (!isWebPage(fromUrl)) throw new Error('The file has no web address.');
    const place = new File(Paths.document, toFileName(name));
    // With idempotent, a file that is already there under this name is replaced instead of causing
    // an error.
    const file = await File.downloadFileAsync(fromUrl, place, { idempotent: true });
    if (await file.canPreview()) await file.preview();
    else KitSnack.show(i18n.t('messaging:fileTypeError'));
  } catch {
    KitSnack.show(i18n.t('messaging:downloadFailed'));
  }
}
