import { randomUUID } from 'node:crypto';

import type { Fixtures } from './fixtures.ts';
import { embedOnly, listAnswer } from './http/collection.ts';
import { Refusal } from './http/refusal.ts';
import { readRecord, type Service } from './http/service.ts';
import { type MediaItem, mediaItemResource } from './media.ts';

/** How far somebody got in a media item, as `fixtures/media-plays.json` holds it. */
interface MediaPlay {
  id: string;
  app_key: string;
  /** The id of a person. */
  user: string;
  media_item: string;
  progress_ms: number;
  duration_ms: number;
  play_count: number;
  last_media_format: 'audio' | 'video';
  updated_at: string;
}

/** What people have played. It doesn't ask who reads or writes: the app sends a guest's token. */
export const mediaPlays: Service = {
  token: 'required',
  routes: {
    'GET /media-personalization/v1/media-plays': ({ query, data }) => {
      const plays = data
        .list<MediaPlay>('media-plays')
        .map(play => playResource(data, play, query));
      const page = new URLSearchParams(query);
      // here the first page may also be called 0
      if (page.get('page[number]') === '0') page.set('page[number]', '1');
      return listAnswer('media-plays', plays, page, everything);
    },

    'GET /media-personalization/v1/media-plays/:id': ({ params, query, data }) => {
      const play = data.find<MediaPlay>('media-plays', params.id);
      return { body: embedOnly(playResource(data, play, query), everything) };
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
      // whose play it is, and of what, never changes
      const own = { id: play.id, _embedded: undefined, updated_at: new Date().toISOString() };
      Object.assign(play, readRecord(body), own);
      return { body: playResource(data, play) };
    },
  },
};

const everything = 'end-user,media-item.images';

/** The play with its user and its media item, which is whole only for those who ask to include it. */
function playResource(data: Fixtures, play: MediaPlay, query?: URLSearchParams) {
  const { user, media_item, ...fields } = play;
  const isWhole = query?.get('include')?.split(',').includes('media-item');
  const item = isWhole && data.list<MediaItem>('media-items').find(({ id }) => id === media_item);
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
  if (typeof id !== 'string' || !id) throw new Refusal(400, `Send the id of the ${name}.`);
  return id;
}
