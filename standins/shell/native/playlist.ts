/** Something to play, with the same content in one or more formats. */
export interface PlaylistEntry {
  title?: string;
  subtitle?: string;
  short_code?: string;
  /** an address in which the name, the ending and the size are still open */
  image?: string;
  media: Medium[];
}

interface Medium {
  url: string;
  format?: string;
  customid?: string;
}

const audioFormats = ['audio', 'mp3', 'm4a'];

export const isAudio = ({ format = '' }: Medium) => audioFormats.includes(format);

const picture: Record<string, string> = { name: 'image', ext: 'jpg', width: '1280', height: '720' };

export const pictureOf = ({ image = '' }: PlaylistEntry) =>
  image.replace(/\{(\w+)\}/g, (_, part) => picture[part]);

/** Reads the playlist at an address. Any other address is taken as a file to play. */
export async function loadPlaylist(url: string): Promise<PlaylistEntry[]> {
  try {
    const response = await fetch(url);
    if (response.ok && response.headers.get('content-type')?.includes('json'))
      return (await response.json()).playlist;
    await response.body?.cancel();
  } catch {
    // the player, which needs no permission to read the file, says whether it can be had
  }
  return [{ media: [{ url }] }];
}
