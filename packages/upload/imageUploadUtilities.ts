import { createImageUrl } from '~/kit/utilities/images';
import { createdImage, ImageService } from '~/service/ImageService';

import type { AgnosticFile } from './AgnosticFile';

export enum ImageUploadStatus {
  NotStarted = 'not_started',
  InProgress = 'in_progress',
  Success = 'success',
  Error = 'error',
}

/** Gets numbers from 0 to 1. */
type OnProgress = (progress: number) => void;
type OnStatus = (status: ImageUploadStatus) => void;

/**
 * Uploads a picture, which will belong to the end user. `type` says what it is for, such as "channel
 * banner". Resolves with its id and URL template, and rejects if anything fails.
 */
export async function uploadToImageService(
  appKey: string,
  file: AgnosticFile,
  type: string,
  endUserId: string | undefined,
  token: string | null,
  onProgress?: OnProgress,
  onStatus?: OnStatus,
) {
  if (!endUserId) throw new Error('Missing required end user id');
  onProgress?.(0);
  onStatus?.(ImageUploadStatus.InProgress);
  const record = getSignedUrl(appKey, type, file.contentType, endUserId, token);
  record.catch(() => onStatus?.(ImageUploadStatus.Error));
  const { id, signedUrl, res } = await record;
  const url = await submitUploadRequest(id, signedUrl, file, onProgress, onStatus);
  return { id, url, res: { title: file.fileName, data: res } };
}

/** Creates the record of a picture, and gets the address to which its file is sent. */
export async function getSignedUrl(
  appKey: string,
  type: string,
  contentType: string,
  endUserId: string,
  token: string | null,
) {
  const body = { type, content_type: contentType };
  const res = createdImage(await ImageService.post(appKey, 'image', endUserId, body, '', token));
  return { id: res.id, signedUrl: res._links.presigned_upload_url.href, res };
}

/**
 * Sends the file of a picture to its presigned address, which accepts neither tokens nor the app's
 * headers. Resolves with the URL template of the picture.
 */
export const submitUploadRequest = (
  id: string,
  signedUrl: string,
  file: AgnosticFile,
  onProgress?: OnProgress,
  onStatus?: OnStatus,
) =>
  new Promise<string>((resolve, reject) => {
    function fail(message: string) {
      onStatus?.(ImageUploadStatus.Error);
      reject(new Error(message));
    }
    const { contentType, fileName, uri, _original } = file;
    const request = new XMLHttpRequest(); // `fetch` reports no progress
    request.open('PUT', signedUrl);
    request.setRequestHeader('Content-Type', contentType);
    request.setRequestHeader('x-amz-acl', 'public-read');
    request.upload.onprogress = ({ lengthComputable, loaded, total }) => {
      if (lengthComputable && total) onProgress?.(loaded / total);
    };
    request.onload = () => {
      if (request.status !== 200) return fail(`Upload failed: ${request.status}`);
      onStatus?.(ImageUploadStatus.Success);
      resolve(createImageUrl(id)!);
    };
    request.onerror = () => fail('Upload failed');
    // on phones, React Native reads the file at `uri`
    request.send(_original ?? ({ uri, type: contentType, name: fileName } as unknown as Blob));
  });
