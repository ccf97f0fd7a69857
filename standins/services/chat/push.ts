/*
 * Goes through the members of a channel for one message, and sends a notification to each device
 * token of those who should get it. A member is passed over if they wrote the message, cannot see
 * it, are connected, have a snooze running, or have a push option that rules it out.
 */
import type { Message } from '../control/messages.ts';
import { type GroupChannel, type GroupMessage, isVisible, memberOf } from './groups.ts';
import type { ChatUser, ChatWorld } from './world.ts';

/** Sends push notifications to the members who have no open connection. */
export function pushToPhones(
  world: ChatWorld,
  channel: GroupChannel,
  message: GroupMessage,
  sendMessage: (message: Message) => void,
): void {
  const sender = message.user ? world.userOf(message.user).nickname : channel.name;
  const title = channel.custom_type === 'direct' ? sender : `${sender} in ${channel.name}`;
  for (const { user } of channel.members) {
    const { push_tokens = [], snooze } = world.data.find<ChatUser>('chat-users', user);
    // A snooze without an end does not count: Number(undefined) is NaN, and no comparison with NaN
    // is true.
    const isSnoozed = snooze?.isSnoozeOn && Number(snooze.endTs) > Date.now();
    const isWanted =
      user !== message.user && isVisible(message, user) && !world.isConnected(user) && !isSnoozed;
    if (!isWanted || !passes(memberOf(channel, user)?.push, message.mentions?.includes(user)))
      continue;
    const payload = {
      message: message.text,
      message_id: message.id,
      type: 'MESG',
      channel: { channel_url: channel.id, name: channel.name },
    };
    for (const token of push_tokens)
      sendMessage({ kind: 'chat', to: token, title, text: message.text, payload });
  }
}

const passes = (option = 'default', isMentioned = false) =>
  option === 'mention_only' ? isMentioned : option !== 'off';
