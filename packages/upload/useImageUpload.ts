import { useState } from 'react';

import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';
import { createImageUrl } from '~/kit/utilities/images';
import { ImageService } from '~/service/ImageService';

import type { AgnosticFile } from './AgnosticFile';

/** Uploads pictures to the platform. */
export function useImageUpload() {
  const { app } = useShellContext();
  const { getValidatedUserToken } = useValidatedUserToken();
  /** From 0 to 1. */
  const [progress, setProgress] = useState(0);

  /**
   * Resolves with the id of the new picture and its URL template, and rejects if anything fails.
   * `type` says what the picture is for, such as "channel banner". It belongs to the end user.
   */
  async function uploadImage(file: AgnosticFile, type: string, endUserId: string | undefined) {
    if (!endUserId) throw new Error('Missing required end user id');
    setProgress(0);
    const { id, _links } = jsonOf(
      await ImageService.createImage({
        appKey: app.appKey,
        token: await getValidatedUserToken(),
        endUserId,
        type,
        contentType: file.contentType,
      }),
    );
    await putFile(_links.presigned_upload_url.href, file, setProgress);
    return { id, url: createImageUrl(id)! };
  }

  return { uploadImage, progress };
}

/** Sends a file to a presigned address, which accepts neither tokens nor the app's headers. */
const putFile = (address: string, file: AgnosticFile, onProgress: (progress: number) => void) =>
  new Promise<void>((resolve, reject) => {
    const { contentType, fileName, uri, _original } = file;
    const request = new XMLHttpRequest(); // `fetch` reports no progress
    request.open('PUT', address);
    request.setRequestHeader('Content-Type', contentType);
    request.setRequestHeader('x-amz-acl', 'public-read');
    request.upload.onprogress = ({ lengthComputable, loaded, total }) => {
      if (lengthComputable && total) onProgress(loaded / total);
    };
    request.onload = () =>
      request.status === 200 ? resolve() : reject(new Error(`Upload failed: ${request.status}`));
    request.onerror = () => reject(new Error('Upload failed'));
    // on phones, React Native reads the file at `uri`
    request.send(_original ?? ({ uri, type: contentType, name: fileName } as unknown as Blob));
  });
