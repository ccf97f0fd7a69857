import { File } from 'expo-file-system';

import type { AgnosticFile } from './AgnosticFile';

/** Describes a file that the app itself has written. */
export const readSavedFile = async (
  file: Pick<AgnosticFile, 'uri' | 'fileName' | 'contentType'>,
): Promise<AgnosticFile> => ({ ...file, size: new File(file.uri).size });
