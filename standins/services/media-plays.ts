import { randomUUID } from 'node:crypto';

import type { Fixtures } from './fixtures.ts';
import { embedOnly, listResponse, totalIfRequested } from './http/collection.ts';
import { HttpError } from './http/http-error.ts';
import { readRecord, type Service } from './http/service.ts';
import { type MediaItem, mediaItemResource } from './media.ts';

/** The progress of a user in a media item: a record in `fixtures/media-plays.json`. */
interface MediaPlay {
  id: string;
  app_key: string;
  /** The id of the person. */
  user: string;
  media_item: string;
  progress_ms: number;
  duration_ms: number;
  play_count: number;
  last_media_format: 'audio' | 'video';
  updated_at: string;
}

/**
 * The play history. It doesn't check that the token belongs to the user, because the app sends a
 * guest token.
 */
export const mediaPlays: Service = {
  token: 'required',
  routes: {
    'GET /media-personalization/v1/media-plays': ({ query, headers, data }) => {
      const plays = data
        .list<MediaPlay>('media-plays')
        .map(play => playResource(data, play, query));
      const page = new URLSearchParams(query);
      // unlike other services, this one also accepts 0 as the first page
      if (page.get('page[number]') === '0') page.set('page[number]', '1');
      return totalIfRequested(listResponse('media-plays', plays, page, allEmbedded), headers);
    },

    'GET /media-personalization/v1/media-plays/:id': ({ params, query, data }) => {
      const play = data.find<MediaPlay>('media-plays', params.id);
      return { body: embedOnly(playResource(data, play, query), allEmbedded) };
    },

    'POST /media-personalization/v1/media-plays': ({ body, data }) => {
      const { _embedded, ...fields } = readRecord(body);
      const play = {
        ...fields,
        id: randomUUID(),
        user: readId(_embedded, 'end-user'),
        media_item: readId(_embedded, 'media-item'),
        updated_at: new Date().toISOString(),
      } as MediaPlay;
      data.find('media-items', play.media_item);
      data.list<MediaPlay>('media-plays').push(play);
      return { status: 201, body: playResource(data, play) };
    },

    'PATCH /media-personalization/v1/media-plays/:id': ({ params, body, data }) => {
      const play = data.find<MediaPlay>('media-plays', params.id);
      // ignores `_embedded` in the body: a play keeps its user and its media item
      const fixed = { id: play.id, _embedded: undefined, updated_at: new Date().toISOString() };
      Object.assign(play, readRecord(body), fixed);
      return { body: playResource(data, play) };
    },
  },
};

const allEmbedded = 'end-user,media-item.images';

/** Embeds the ids of the user and the media item, or the full item if `include` names it. */
function playResource(data: Fixtures, play: MediaPlay, query?: URLSearchParams) {
  const { user, media_item, ...fields } = play;
  const isItemIncluded = query?.get('include')?.split(',').includes('media-item');
  const item =
    isItemIncluded && data.list<MediaItem>('media-items').find(({ id }) => id === media_item);
  return {
    ...fields,
    _embedded: {
      'end-user': { id: user },
      'media-item': item ? mediaItemResource(data, item) : { id: media_item },
    },
  };
}

function readId(embedded: unknown, name: string): string {
  const id = (embedded as Record<string, { id?: unknown }> | undefined)?.[name]?.id;
  if (typeof id !== 'string' || !id) throw new HttpError(400, `_embedded.${name}.id is missing.`);
  return id;
}
