import type { MediaItem, MediaOutput } from './mediaRecords';

const firstLink = (outputs: MediaOutput[] = []) =>
  outputs.map(({ _links }) => _links?.related?.href).find(Boolean);

/** The address that a cast receiver plays. Empty if the item has no video. */
export function getMediaItemCastUrl(item: MediaItem) {
  const video = item._embedded?.video?._embedded;
  return (
    item.external_m3u8_url ||
    item.external_video_url ||
    firstLink(video?.playlists) ||
    firstLink(video?.['video-outputs']) ||
    ''
  );
}
