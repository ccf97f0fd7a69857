import type { Fixtures } from './fixtures.ts';
import { listResponse } from './http/collection.ts';
import type { Service } from './http/service.ts';
import {
  type MediaItem,
  mediaItemResource,
  type MediaSeries,
  mediaSeriesResource,
} from './media.ts';
import { queryOfOwner } from './network.ts';

/** A row of a list that a church has built: a record in `fixtures/list-rows.json`. */
interface ListRow {
  id: string;
  app_key: string;
  /** The list that the row belongs to. "media-tab" is the media tab. */
  source_list: string;
  position: number;
  visible: boolean;
  /** "mobile-tab-row-context", "list", "media-item", "media-series", "links" or "songs". */
  type: string;
  /** A row that all churches have. */
  context?: { type: string; visible: boolean; live_enabled?: boolean };
  /** The list with the items of this row. */
  list?: { id: string; title: string };
  /** The id of a media item or series. */
  media?: string;
}

/** The lists that churches build, such as their media tab. */
export const builder: Service = {
  token: 'required',
  routes: {
    'GET /builder/v1/list-rows': ({ query, data }) => {
      const all = data.list<ListRow>('list-rows');
      const rows = all
        .filter(({ context }) => context?.visible ?? true)
        .map(row => rowResource(data, row));
      const others = queryOfOwner(query, all, data);
      others.delete('filter[mobile-tab-row-context.visible]'); // other rows have no context
      return listResponse('list-rows', rows, others, embedded);
    },
  },
};

const embedded = 'mobile-tab-row-context,list,media-item.images,media-series.images';

function rowResource(data: Fixtures, { context, list, media, ...row }: ListRow) {
  const item = data.list<MediaItem>('media-items').find(({ id }) => id === media);
  const series = data.list<MediaSeries>('media-series').find(({ id }) => id === media);
  return {
    ...row,
    _embedded: {
      'mobile-tab-row-context': context,
      list,
      'media-item': item && mediaItemResource(data, item),
      'media-series': series && mediaSeriesResource(data, series),
    },
  };
}
