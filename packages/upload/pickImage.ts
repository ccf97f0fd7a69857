import { launchImageLibraryAsync } from 'expo-image-picker';

import type { AgnosticFile } from './AgnosticFile';

/** Lets the user choose a picture of the device. Resolves with undefined if they cancel. */
export async function pickImage(): Promise<AgnosticFile | undefined> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'] });
  const image = assets?.[0];
  return (
    image && {
      contentType: image.mimeType ?? 'image/jpeg',
      fileName: image.fileName ?? 'unknown',
      uri: image.uri,
      size: image.fileSize ?? 0,
      _original: image.file,
    }
  );
}
