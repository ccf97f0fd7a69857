interface Linked {
  _links?: { related?: { href?: string } };
}

/** The fields of a media item that contain its video. */
export interface ItemWithVideo {
  external_m3u8_url?: string | null;
  external_video_url?: string | null;
  _embedded?: {
    video?: { _embedded?: { playlists?: Linked[]; 'video-outputs'?: Linked[] } } | null;
  };
}

const firstLink = (outputs: Linked[] = []) =>
  outputs.map(({ _links }) => _links?.related?.href).find(Boolean);

/**
 * The address of an item's video for `KitPlayer`, or undefined. An address outside the platform comes
 * first, and a stream before a file. `preferExternalVideo` puts files before streams.
 */
export function parseVideoOutputs(
  item: ItemWithVideo | null | undefined,
  preferExternalVideo = false,
): string | undefined {
  const own = item?._embedded?.video?._embedded;
  const playlist = firstLink(own?.playlists);
  const output = firstLink(own?.['video-outputs']);
  const streamsFirst = [item?.external_m3u8_url, item?.external_video_url, playlist, output];
  const filesFirst = [item?.external_video_url, item?.external_m3u8_url, output, playlist];
  return (preferExternalVideo ? filesFirst : streamsFirst).find(Boolean) ?? undefined;
}
