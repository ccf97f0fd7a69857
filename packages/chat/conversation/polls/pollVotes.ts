import type { GroupMessage } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';

/** A vote for an option of a poll is a reaction with this key: "{poll}-{0}" for the first option. */
export const voteKeyOf = (option: number) => `{poll}-{${option}}`;

const groupsIn = (key: string) => Array.from(key.matchAll(/\{([^{}]*)\}/g), ([, group]) => group);

/** Whether a reaction is a vote in a poll, and no emoji. */
export const isVote = ({ key }: { key: string }) => groupsIn(key).length >= 2;

/** The options of a poll with the ids of the users who have chosen them. */
export function getVotes(message: GroupMessage) {
  const { options = [] } = readMessageData(message);
  const votes = options.map((text, option) => {
    const vote = message.reactions.find(({ key }) => groupsIn(key)[1] === String(option));
    return { text, voters: vote?.userIds ?? [] };
  });
  /** People who have chosen two options count twice. */
  const count = votes.reduce((sum, { voters }) => sum + voters.length, 0);
  return { votes, count };
}
