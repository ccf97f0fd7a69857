import type { ListItem } from '~/kit/rows/ListItem';

import { convertAppItem, convertContainerAppMembership, convertFeaturedApp } from './apps';
import { convertGroup } from './group';
import { convertAudioItem, convertMediaItem } from './media';
import { convertTag } from './tag';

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

/** Makes a list item of a resource as the services send it. Of a type that no list shows, an empty one. */
export const convertToListItem = (resource: any, type: string): ListItem =>
  converters[type]?.(resource) ?? {};
