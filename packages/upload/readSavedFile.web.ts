/*
 * Reads the saved file's URL into a `File`, which the upload sends as `_original` instead of the
 * `uri`.
 */
import type { AgnosticFile } from './AgnosticFile';

export async function readSavedFile(
  file: Pick<AgnosticFile, 'uri' | 'fileName' | 'contentType'>,
): Promise<AgnosticFile> {
  const content = await (await fetch(file.uri)).blob();
  const _original = new File([content], file.fileName, { type: file.contentType });
  return { ...file, size: content.size, _original };
}
