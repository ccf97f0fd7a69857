import debug from 'debug';

import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';

import { repeatOnce } from '../sdk/repeatOnce';
import chatStore from './chatStore';
import { applyReaction } from './messageActions';

const log = debug('umo:chat:store:toggleReaction');

/** Adds the user's reaction, or removes it. Resolves to whether that worked. */
export async function sbToggleReaction(
  channel: GroupChannel,
  message: GroupMessage,
  key: string,
  userId: string,
) {
  const hasReacted = message.reactions.some(
    reaction => reaction.key === key && reaction.userIds.includes(userId),
  );
  try {
    const event = await repeatOnce(() =>
      hasReacted ? channel.deleteReaction(message, key) : channel.addReaction(message, key),
    );
    chatStore.dispatch(applyReaction(event));
    return true;
  } catch (error) {
    log(`Error ${hasReacted ? 'deleting' : 'adding'} reaction: `, error);
    return false;
  }
}
