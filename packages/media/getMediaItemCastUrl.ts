import { parseVideoOutputs } from '~/player/video/parseVideoOutputs';

import type { MediaItem } from './mediaRecords';

/** The address that a cast receiver plays. Empty if the item has no video. */
export const getMediaItemCastUrl = (item: MediaItem) => parseVideoOutputs(item) ?? '';
