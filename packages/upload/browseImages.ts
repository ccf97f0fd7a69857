import { Image } from 'react-native';

import { KitSnack } from '~/kit/KitComponents';
import { fileTooLargeMessage, isFileTooLarge } from '~/kit/utilities/fileSize';

import { pickFile } from './pickFile';

const canBeShown = (uri: string) =>
  new Promise<boolean>(resolve =>
    Image.getSize(
      uri,
      (width, height) => resolve(width > 0 && height > 0),
      () => resolve(false),
    ),
  );

/** Lets the user choose a picture among the files of the device. */
export async function browseImages() {
  const file = await pickFile('image/*');
  if (!file) return undefined;
  if (isFileTooLarge(file.size)) {
    KitSnack.show(fileTooLargeMessage);
    return undefined;
  }
  // files can be damaged, or have the name of a picture without being one
  const isPicture = file.contentType.startsWith('image/') && (await canBeShown(file.uri));
  return isPicture ? file : undefined;
}
