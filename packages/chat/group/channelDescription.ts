import debug from 'debug';

import type { GroupChannel } from '~/chatClient/GroupChannel';

const log = debug('umo:chat:screen:ChannelDetailsScreen');

/** The description of a group, which is in the data of its channel. */
export function getChannelDescription({ data }: Pick<GroupChannel, 'data'>): string {
  try {
    return JSON.parse(data || '{}').description ?? '';
  } catch {
    log('Could not parse channel data');
    return '';
  }
}
