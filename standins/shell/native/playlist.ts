/** A sermon or another recording, in one or more formats. */
export interface PlaylistEntry {
  title?: string;
  subtitle?: string;
  short_code?: string;
  /** A URL with placeholders for the name, the extension and the size. */
  image?: string;
  media: Medium[];
}

interface Medium {
  url: string;
  /** Pictures of the recording, for entries without an `image`. */
  images?: { url: string }[];
  format?: string;
  customid?: string;
}

const audioFormats = ['audio', 'mp3', 'm4a'];

export const isAudio = ({ format = '' }: Medium) => audioFormats.includes(format);

const picture: Record<string, string> = { name: 'image', ext: 'jpg', width: '1280', height: '720' };

export const pictureOf = ({ image, media }: PlaylistEntry) =>
  (image ?? media[0]?.images?.[0]?.url ?? '').replace(/\{(\w+)\}/g, (_, part) => picture[part]);

/** Loads a playlist. The URL of a media file gives a playlist with only that file. */
export async function loadPlaylist(url: string): Promise<PlaylistEntry[]> {
  try {
    const response = await fetch(url);
    if (response.ok && response.headers.get('content-type')?.includes('json'))
      return (await response.json()).playlist;
    await response.body?.cancel();
  } catch {
    // the player can load files that `fetch` may not read, and shows an error if it fails
  }
  return [{ media: [{ url }] }];
}
