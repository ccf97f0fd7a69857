import { File, Paths } from 'expo-file-system';

export const readPdf = (path: string) => new File(path).bytes();

/** Replaces the file with this name, and resolves with its path. */
export async function savePdf(name: string, bytes: Uint8Array) {
  const file = new File(Paths.document, name);
  file.create({ overwrite: true });
  file.write(bytes);
  return file.uri;
}

export function deletePdf(path: string) {
  const file = new File(path);
  if (file.exists) file.delete();
}
