/*
 * Chooses a converter by the type name of a resource, so that apps, media, tags and groups can
 * appear in the same lists. The caller has to pass the type separately, since it is not read from
 * the resource.
 */
import type { ListItem } from '~/kit/rows/ListItem';

import { convertAppItem, convertContainerAppMembership, convertFeaturedApp } from './apps';
import { convertGroup } from './group';
import { convertAudioItem, convertMediaItem } from './media';
import { convertTag } from './tag';

/**
 * Both audio types share one converter and differ only in the mode.
 */
const converters: Record<string, (resource: any) => ListItem> = {
  app: convertAppItem,
  'container-app-membership': convertContainerAppMembership,
  'featured-app': convertFeaturedApp,
  'audio-item': item => convertAudioItem(item, 'default'),
  'audio-item-background': item => convertAudioItem(item, 'background'),
  'media-item': convertMediaItem,
  'live-media-item': convertMediaItem,
  speaker: convertTag,
  topic: convertTag,
  group: convertGroup,
};

/** Converts a resource of the services to a list item. The item is empty for unknown types. */
export const convertToListItem = (resource: any, type: string): ListItem =>
  converters[type]?.(resource) ?? {};
