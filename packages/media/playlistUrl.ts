import { getEnvironment } from '~/kit/environment';

/** The playlist of a media item, from which the shell plays and downloads it. */
export const getPlaylistUrl = (mediaItemId: string) =>
  `${getEnvironment().feedsService}/media-playlist/${mediaItemId}`;
