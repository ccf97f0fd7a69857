import type { ChannelMember } from '~/chatCore/store/records';

type Person = Pick<ChannelMember, 'userId' | 'nickname'>;

const mentionOf = ({ nickname }: Person) => `@${nickname}`;

/** Those of the chosen people whose "@" and nickname still stand in the text. */
export function findMentioned<Member extends Person>(text: string, chosen: readonly Member[]) {
  let rest = text;
  // the longest name first: "@Jo Ann" doesn't mention Jo
  const byLength = [...chosen].sort((a, b) => b.nickname.length - a.nickname.length);
  const found = byLength.filter(person => {
    const isFound = rest.includes(mentionOf(person));
    rest = rest.replaceAll(mentionOf(person), '');
    return isFound;
  });
  return chosen.filter(person => found.includes(person));
}

/** Where a mention begins that the user is writing, or -1. */
function findMentionStart(text: string) {
  const start = text.lastIndexOf('@');
  return start <= 0 || /\s/.test(text[start - 1]) ? start : -1;
}

/** The people whom the user may be about to mention: "hi @jo" finds Jo Ann and Marjorie. */
export function findCandidates<Member extends Person>(
  text: string,
  members: readonly Member[],
  mentioned: readonly Person[],
) {
  const start = findMentionStart(text);
  const search = text.slice(start + 1).toLowerCase();
  const isWritten = mentioned.some(person => text.startsWith(`${mentionOf(person)} `, start));
  if (start < 0 || isWritten) return [];
  const known = new Set(mentioned.map(({ userId }) => userId));
  return members.filter(
    ({ userId, nickname }) => !known.has(userId) && nickname.toLowerCase().includes(search),
  );
}

/** Replaces what the user has written after the last "@". */
export const completeMention = (text: string, { nickname }: Person) =>
  `${text.slice(0, text.lastIndexOf('@') + 1)}${nickname} `;
