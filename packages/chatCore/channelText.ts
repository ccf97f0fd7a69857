import type { GroupMessage, GroupUser } from '~/chatClient/GroupChannel';
import { dateFormatter } from '~/kit/dates';
import i18n from '~/kit/i18n';

const minute = 60;
const hour = 60 * minute;
const day = 24 * hour;
const month = 30 * day;
const year = 365 * day;

/** The age of a conversation's last message. `time` is in milliseconds. */
export function channelTimeSince(time: number) {
  const seconds = Math.floor((Date.now() - time) / 1000);
  const now = new Date();
  const yesterday = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1);
  if (Math.floor(seconds / year) > 1) return dateFormatter(time, 'MMM D YY');
  if (seconds > month) return dateFormatter(time, 'MMM D');
  if (new Date(time).toDateString() === yesterday.toDateString())
    return i18n.t('messaging:yesterday');
  if (seconds > 6 * day) return dateFormatter(time, 'MMM D');
  if (seconds > day) return dateFormatter(time, 'ddd');
  if (seconds > hour) return dateFormatter(time, 'h:mm A');
  if (seconds > minute)
    return i18n.t('messaging:numMinutes', { count: Math.floor(seconds / minute) });
  return i18n.t('messaging:justNow');
}

/** The age of an invitation. `time` is in milliseconds. */
export function inviteTimeSince(time: number) {
  const seconds = Math.floor((Date.now() - time) / 1000);
  const months = Math.round(seconds / month);
  const days = Math.round(seconds / day);
  if (months > 1) return i18n.t('messaging:monthsAgo', { count: months });
  return days ? i18n.t('messaging:daysAgo', { count: days }) : i18n.t('messaging:lessThanADayAgo');
}

/** For example "Ann, Ben and 2 more invited", with `verb` "invited". */
export function formatSnackList(names: readonly string[], verb: string, maxShown: number) {
  if (!names.length) return '';
  if (names.length === 1) return `${names[0]} ${verb}`;
  const shown = names.slice(0, Math.min(names.length - 1, maxShown));
  const rest = names.length - shown.length;
  const last = rest === 1 ? names.at(-1) : i18n.t('messaging:numMore', { count: rest });
  return `${i18n.t('messaging:namesAndLast', { names: shown.join(', '), last })} ${verb}`;
}

type Person = Pick<GroupUser, 'userId' | 'nickname'>;

/** Names a direct conversation after the other members. */
export function formatDirectChannelName(
  currentUser: Person | null | undefined,
  members: readonly Person[],
  blocked: readonly Pick<Person, 'userId'>[] = [],
) {
  if (members.length === 1) return currentUser?.nickname ?? '';
  const hidden = new Set([currentUser?.userId, ...blocked.map(({ userId }) => userId)]);
  const others = members.filter(({ userId }) => !hidden.has(userId));
  if (others.length === 1) return others[0].nickname;
  const firstNames = others
    .slice(0, 3)
    .filter(({ nickname }) => nickname !== currentUser?.nickname)
    .map(({ nickname }) => nickname.split(' ')[0]);
  return [...firstNames, ...(others.length > 3 ? [`+${others.length - 3}`] : [])].join(', ');
}

const urlPrefix = 'sendbird_group_channel_';

/** The `channelId` of routes and web addresses. */
export const getShortChannelUrl = (url?: string | null) => url?.replace(urlPrefix, '') ?? '';

/** The url of a channel. Also takes one that is complete. */
export const getFullChannelUrl = (channelId: string) =>
  channelId.includes(urlPrefix) ? channelId : urlPrefix + channelId;

/**
 * Groups messages into threads, the latest active one first. `messages` has the newest first, each
 * thread the oldest. Messages without replies are left out.
 */
export function mapThreads(messages: readonly GroupMessage[]): GroupMessage[][] {
  const threads = new Map<number, GroupMessage[]>();
  for (const message of messages) {
    const { messageId, parentMessageId, threadInfo } = message;
    const key = parentMessageId || (threadInfo?.replyCount ? messageId : 0);
    if (key) threads.set(key, [message, ...(threads.get(key) ?? [])]);
  }
  const lastTime = (thread: GroupMessage[]) => thread.at(-1)!.updatedAt || thread.at(-1)!.createdAt;
  return [...threads.values()].sort((a, b) => lastTime(b) - lastTime(a));
}
