/*
 * Prepares the upload of images with the app's key and the end user's id from the device.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';

import { retrieveEndUserIdFromDevice } from '~/chatCore/deviceStorage';
import { useShellContext } from '~/kit/ShellContext';
import { useImageUpload } from '~/upload/useImageUpload';

const log = debug('umo:chat:group:useChatImageUpload');

/** Uploads pictures that belong to the user of the chat. */
export function useChatImageUpload() {
  const { app } = useShellContext();
  // Undefined until the device has answered, and it stays so when reading fails, which is only
  // logged.
  const [endUserId, setEndUserId] = useState<string>();
  useEffect(() => void retrieveEndUserIdFromDevice().then(setEndUserId, log), []);
  return useImageUpload(app.appKey, endUserId);
}
