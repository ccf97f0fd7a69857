/*
 * Turns one tap on a reaction into an add or a delete on the channel, then feeds the event that
 * comes back to the store, so the store changes only after the request has succeeded.
 */
import debug from 'debug';

import type { GroupChannel, GroupMessage } from '~/chatClient/GroupChannel';
import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

import { repeatOnce } from '../sdk/repeatOnce';
import chatStore from './chatStore';
import { applyReaction } from './messageActions';

const log = debug('umo:chat:store:toggleReaction');

/** Adds the user's reaction, or removes it. Says so if that fails, and resolves to whether it worked. */
export async function sbToggleReaction(
  channel: GroupChannel,
  message: GroupMessage,
  key: string,
  userId: string,
) {
  // Read once, outside the callback, so a repeated attempt sends the same operation even if the
  // message changes in between.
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
    KitSnack.show(i18n.t('messaging:errorMessage'));
    return false;
  }
}
