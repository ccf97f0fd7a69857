/*
 * Returns the suggestions as a list, in which each record is joined with its media item. The ids
 * of the user and the item move from the record into `_embedded`, and `listResponse` gets the
 * query to build the answer.
 */
import { listResponse } from './http/collection.ts';
import type { Service } from './http/service.ts';
import { type MediaItem, mediaItemResource } from './media.ts';

interface MediaSuggestion {
  id: string;
  app_key: string;
  /** The id of the person. */
  user: string;
  media_item: string;
}

/** Media that people may like. */
export const mediaSuggestions: Service = {
  token: 'required',
  routes: {
    'GET /media-personalization/v1/media-suggestions': ({ query, data }) => {
      const items = data.list<MediaItem>('media-items');
      const suggestions = data
        .list<MediaSuggestion>('media-suggestions')
        .map(({ user, media_item, ...suggestion }) => {
          // A suggestion without a matching item stays in the list, with `media-item` undefined.
          const item = items.find(({ id }) => id === media_item);
          return {
            ...suggestion,
            _embedded: {
              'end-user': { id: user },
              'media-item': item && mediaItemResource(data, item),
            },
          };
        });
      return listResponse('media-suggestions', suggestions, query, 'media-item.images');
    },
  },
};
