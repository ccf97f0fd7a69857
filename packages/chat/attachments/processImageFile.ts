import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import type { FileMessagePayload } from '~/chatCore/sdk/messageFunctions';
import type { AgnosticFile } from '~/upload/AgnosticFile';

import { ratioOf } from './ratioOf';

/** Saving them again would end the animation or the transparency. */
const unchangedTypes = ['image/gif', 'image/png'];

const jpeg = 'image/jpeg';

/** Makes a picture smaller, so that it uploads faster. Other formats become JPEG. */
export async function processImageFile(file: AgnosticFile): Promise<FileMessagePayload> {
  const { contentType, fileName, uri } = file;
  const picture = await ImageManipulator.manipulate(uri).renderAsync();
  const isUnchanged = unchangedTypes.includes(contentType);
  const saved = isUnchanged
    ? { uri }
    : await picture.saveAsync({ compress: 0.7, format: SaveFormat.JPEG });
  return {
    customType: 'photo',
    data: { ratio: ratioOf(picture) },
    uri: saved.uri,
    ...(isUnchanged || contentType === jpeg
      ? { name: fileName, type: contentType }
      : { name: 'file.jpeg', type: jpeg }),
  };
}
