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

export const PAGE_SIZE = 20;

/** What the page of a series asks for to list its published items, without live streams. */
export const querySeriesItems = (seriesId: string, page = 1) => ({
  headers: { 'Collection-Total': 'include' }, // otherwise the response has no total
  filters: [
    ['media_series', seriesId],
    ['status', 'published'],
    ['broadcast.status|broadcast.status', 'null|on-demand'],
  ] as const,
  pages: [
    ['number', page],
    ['size', PAGE_SIZE],
  ] as const,
  includes: ['images', 'audio.audio-outputs', 'audio.video', 'video.video-outputs', 'document'],
  sorts: ['-position'],
});
