import { HttpError } from '../http/http-error.ts';
import { type GroupChannel, type GroupMessage, isVisible } from './groups.ts';
import type { ChatWorld } from './world.ts';

const reactionMs = 2500;

const answers = [
  'So good to have you here!',
  'Amen to that.',
  'We were just talking about the same thing at our table.',
  'Thank you for sharing that. I will pray for you this week.',
];

/** A refusal ends nothing but this act: a host can remove the companion in the meantime. */
function later(act: () => void) {
  const tryToAct = () => {
    try {
      act();
    } catch (error) {
      if (!(error instanceof HttpError)) throw error;
    }
  };
  setTimeout(tryToAct, reactionMs).unref();
}

/**
 * A second person makes a chat feel alive: comes in after somebody who uses the app, greets them by
 * name, and answers what they write.
 */
export function accompany(
  world: ChatWorld,
  channel: string,
  user: string,
  what: 'entered' | 'wrote',
): void {
  const companion = user === 'sofia-reyes' ? 'daniel-reyes' : 'sofia-reyes';
  if (world.isConnected(companion)) return;
  const [firstName] = world.userOf(user).nickname.split(' ');
  const text =
    what === 'entered'
      ? `Good morning, ${firstName}! Did you find the coffee?`
      : answers[world.messagesOf(channel).length % answers.length];

  later(() => {
    if (!world.channelOf(channel).participants.includes(user)) return;
    world.enter(channel, companion);
    later(() => world.write(channel, companion, text));
  });
}

/** Another member of a group votes in a new poll, or likes a message, types for a while, and answers. */
export function answerInGroup(
  world: ChatWorld,
  channel: GroupChannel,
  message: GroupMessage,
): void {
  const { groups } = world;
  const others = channel.members
    .map(({ user }) => user)
    .filter(user => user !== message.user && isVisible(message, user) && !world.isConnected(user));
  const companion = others.find(user => user === 'sofia-reyes') ?? others.at(0);
  if (!companion) return;
  const isPoll = message.custom_type === 'poll';
  later(() => {
    if (!groups.messagesOf(channel.id).includes(message)) return;
    groups.react(channel.id, message.id, companion, isPoll ? '{poll}-{0}' : '❤️', true);
    if (isPoll) return;
    groups.setTyping(channel.id, companion, true);
    later(() =>
      groups.write({
        channel: channel.id,
        user: companion,
        text: answers[message.id % answers.length],
        ...(message.parent && { parent: message.parent, data: { replyId: message.parent } }),
      }),
    );
  });
}
