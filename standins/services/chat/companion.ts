import type { ChatWorld } from './world.ts';

const reactionMs = 2500;

const answers = [
  'So good to have you here!',
  'Amen to that.',
  'We were just talking about the same thing at our table.',
  'Thank you for sharing that. I will pray for you this week.',
];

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

  const later = (act: () => void) => void setTimeout(act, reactionMs).unref();
  later(() => {
    if (!world.channelOf(channel).participants.includes(user)) return;
    world.enter(channel, companion);
    later(() => world.write(channel, companion, text));
  });
}
