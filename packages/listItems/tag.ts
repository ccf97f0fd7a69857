/*
 * Turns a tag into a list row whose title is also its value; only speakers get a description, a
 * picture and an avatar.
 */
import type { ListItem } from '~/kit/rows/ListItem';

interface Tag {
  title?: string;
  type?: string;
  short_description?: string;
  description?: string;
  published_tagging_count?: number | null;
  tagging_count?: number | null;
  _embedded?: {
    'square-image'?: { average_color_hex?: string; _links?: { related?: { href?: string } } };
  };
}

/** Converts a tag, which is a speaker or a topic. */
export function convertTag(tag: Tag): ListItem {
  const image = tag._embedded?.['square-image'];
  // A published count of 0 is kept, because `??` passes over only null and undefined: 0 published
  // with a `tagging_count` of 12 gives 0.
  const item = {
    type: tag.type,
    title: tag.title,
    value: tag.title,
    count: tag.published_tagging_count ?? tag.tagging_count ?? undefined,
    averageHexColor: image?.average_color_hex,
  };
  if (tag.type !== 'speaker') return { ...item, subtitle: 'Topic' };
  return {
    ...item,
    subtitle: tag.short_description,
    description: tag.description,
    image: image?._links?.related?.href,
    showAvatar: true,
  };
}
