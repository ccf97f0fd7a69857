import type { AddressQuery } from '~/service/buildUrl';

/** What the page of a media item asks for. */
export const queryItemPage = (shortCode: string): AddressQuery => ({
  filters: [['short_code', shortCode]],
  includes: [
    'images',
    'audio.audio-outputs',
    'audio.video',
    'video.video-outputs',
    'video.playlists',
    'document',
    'broadcast',
    'media-series',
  ],
});

/** What the page of a series asks for. */
export const querySeriesPage = (shortCode: string): AddressQuery => ({
  filters: [['short_code', shortCode]],
  includes: ['images', 'end-user-access-roles'],
});
