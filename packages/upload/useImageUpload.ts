import { useState } from 'react';

import { useUserToken } from '~/auth/useUserToken';

import type { AgnosticFile } from './AgnosticFile';
import { ImageUploadStatus, uploadToImageService } from './imageUploadUtilities';

/** Uploads pictures to the platform, which will belong to the end user. */
export function useImageUpload(appKey: string, endUserId: string | undefined) {
  const getToken = useUserToken();
  /** From 0 to 1. */
  const [progress, setProgress] = useState(0);
  const [status, setStatus] = useState(ImageUploadStatus.NotStarted);

  /** Like `uploadToImageService`, with the user's token. */
  async function uploadImage(file: AgnosticFile, type: string) {
    const token = (await getToken()) ?? null;
    return uploadToImageService(appKey, file, type, endUserId, token, setProgress, setStatus);
  }

  return { uploadImage, progress, status };
}
