import type { ListItem } from '~/kit/rows/ListItem';
import { formatOsis } from '~/kit/utilities/scripture';
import { TAG_TYPES } from '~/service/SearchService';

interface Facet {
  /** The type and the name of a tag, such as "topic:Rest", or the code of a book of the Bible. */
  value: string;
  count?: number;
  _embedded?: {
    tag?: {
      title?: string;
      short_description?: string;
      description?: string;
      _embedded?: {
        'square-image'?: {
          average_color_hex?: string;
          _links?: Partial<Record<'related' | 'dynamic', { href?: string }>>;
        };
      };
    };
  };
}

/** The response of `SearchService.facets`. */
export interface FacetsResponse {
  body?: { _embedded?: { facets?: { tags?: Facet[]; books?: Facet[] } } };
}

/** Converts facets to list items whose `value` finds the media: topics, speakers or books. */
export function parseTagData({ body }: FacetsResponse, type: string): ListItem[] {
  const { tags = [], books = [] } = body?._embedded?.facets ?? {};
  if (type === TAG_TYPES.SCRIPTURE) {
    return books.map(({ count, value }) => {
      const [code] = value.split(':');
      return { type, count, value: code, title: formatOsis(code) || code };
    });
  }
  return tags.map(({ count, value, _embedded }) => {
    const name = value.split(':').slice(1).join(':');
    const item = { type, count, value: name, title: name };
    if (type !== TAG_TYPES.SPEAKER) return item;
    const { _embedded: pictures, short_description, description } = _embedded?.tag ?? {};
    const picture = pictures?.['square-image'];
    return {
      ...item,
      subtitle: short_description,
      description,
      image: picture?._links?.related?.href,
      averageHexColor: picture?.average_color_hex,
      showAvatar: true,
    };
  });
}
