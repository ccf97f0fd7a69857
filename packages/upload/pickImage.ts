import {
  type ImagePickerAsset,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';

import type { AgnosticFile } from './AgnosticFile';
import { whenClosed } from './whenClosed';

/** Lets the user choose a picture of the device. Resolves with undefined if they cancel. */
export const pickImage = async () =>
  toFile(await launchImageLibraryAsync({ mediaTypes: ['images'] }));

/** Lets the user take a photo. Resolves with undefined if they cancel or don't allow it. */
export async function takePhoto() {
  const { granted } = await requestCameraPermissionsAsync();
  return granted ? toFile(await launchCameraAsync({ mediaTypes: ['images'] })) : undefined;
}

const toFile = ({ assets }: ImagePickerResult) =>
  whenClosed(assets?.[0] && nativeImageToAgnosticFile(assets[0]));

/** Describes a picture from the photo library or the camera. */
export const nativeImageToAgnosticFile = (image: ImagePickerAsset): AgnosticFile => ({
  contentType: image.mimeType ?? 'image/jpeg',
  fileName: image.fileName ?? 'unknown',
  uri: image.uri,
  size: image.fileSize ?? 0,
  _original: image.file,
});
