/*
 * Serves block pages, media playlists, the candle animation and the featured apps. A route for a
 * page or playlist looks up a record by the key in its path. Stored pages go out as they are,
 * while media items, series and television pages are put together by the builders in
 * media-pages.ts. The featured apps are the same for any app key, without containers and internal
 * apps.
 */
import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import type { Service } from '../http/service.ts';
import { imageTemplate } from '../images/resource.ts';
import { broadcastOf } from '../live.ts';
import { audioAddress, videoAddress } from '../media-files.ts';
import { type MediaItem, pictureOf } from '../media.ts';
import { candle } from './candle.ts';
import { mediaPage, relatedPage, seriesPage, televisionPage } from './media-pages.ts';

/** Block pages, and the playlists of the media player. */
export const feeds: Service = {
  token: 'optional',
  routes: {
    'GET /feeds/api/v1/list/:id': ({ params, data }) => ({ body: data.find('pages', params.id) }),
    'GET /feeds/api/v1/media-detail/:id': ({ params, data }) => ({
      body: mediaPage(data, data.find('media-items', params.id)),
    }),
    'GET /feeds/api/v1/media-detail/:id/related': ({ params, data }) => ({
      body: relatedPage(data, data.find('media-items', params.id)),
    }),
    'GET /feeds/api/v1/media-series/:id': ({ params, data }) => ({
      body: seriesPage(data, data.find('media-series', params.id)),
    }),
    'GET /feeds/api/v1/tv/:appKey': ({ params, data }) => ({
      body: televisionPage(data, data.find<App>('apps', params.appKey).id),
    }),
    'GET /feeds/api/v1/media-playlist/:id': ({ params, data }) => ({
      body: { playlist: [playlistEntry(data, data.find('media-items', params.id))] },
    }),
    'GET /feeds/api/v1/animations/candle': () => ({ body: candle }),
    'GET /feeds/api/v1/featured-apps/:appKey': ({ data }) => ({
      body: data
        .list<App>('apps')
        .filter(({ is_container, internal }) => !is_container && !internal)
        .map(({ id, title }) => ({ title, app_key: id })),
    }),
  },
};

/**
 * Makes one entry for the media player. An item with audio_only offers just the mp3, and any other
 * offers the video first and the audio second.
 */
function playlistEntry(data: Fixtures, item: MediaItem) {
  const { id, short_code, title, speaker, duration_ms: duration } = item;
  // The duration stays in milliseconds and is the same for both formats.
  const video = { format: 'm3u8', url: videoAddress(id), duration };
  const audio = { format: 'mp3', url: audioAddress(id), duration };
  return {
    id,
    short_code,
    title,
    subtitle: speaker,
    image: imageTemplate(pictureOf(item)),
    broadcast: broadcastOf(data, id),
    media: item.audio_only ? [audio] : [video, audio],
  };
}
