import { openWebPage } from './openWebPage';

/** Opens a file in a new tab. */
export const openFile = (_name: string | undefined, fromUrl: string | undefined) =>
  openWebPage(fromUrl);
