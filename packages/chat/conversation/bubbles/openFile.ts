import { File, Paths } from 'expo-file-system';

import { KitSnack } from '~/kit/KitComponents';

import { isWebPage } from './openWebPage';

/** The last part of a name from a message, which must not lead to another folder. */
export function toFileName(name = '') {
  const last = name.split(/[/\\]/).at(-1)!;
  return /^\.*$/.test(last) ? 'file' : last;
}

/** Downloads a file and opens it in another app. */
export async function openFile(name: string | undefined, fromUrl: string | undefined) {
  KitSnack.show('Downloading...');
  try {
    if (!isWebPage(fromUrl)) throw new Error('The file has no web address.');
    const place = new File(Paths.document, toFileName(name));
    const file = await File.downloadFileAsync(fromUrl, place, { idempotent: true });
    if (await file.canPreview()) await file.preview();
    else KitSnack.show('This file type could not be opened.');
  } catch {
    KitSnack.show('Download failed.');
  }
}
