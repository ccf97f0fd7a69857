import { getDocumentAsync } from 'expo-document-picker';

import type { AgnosticFile } from './AgnosticFile';
import { whenClosed } from './whenClosed';

/** Lets the user choose a file of the device. Resolves with undefined if they cancel. */
export async function pickFile(type?: 'image/*'): Promise<AgnosticFile | undefined> {
  const { assets } = await getDocumentAsync({ type, base64: false });
  const document = assets?.[0];
  return whenClosed(
    document && {
      contentType: document.mimeType || 'unknown',
      fileName: document.name || 'file',
      uri: document.uri,
      size: document.size ?? 0,
      _original: document.file,
    },
  );
}
