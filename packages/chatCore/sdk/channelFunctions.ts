/*
 * Wraps the chat client's requests for channels and users. Each function gets the client through
 * `connectedClient` or checks the connection first, and those that change one channel load it
 * through `sbGetGroupChannel`. Changes that can be made twice without harm go through
 * `repeatOnce`, while hiding a channel has its own recovery.
 */
import type { GroupChannel, GroupUser, ListQuery } from '~/chatClient/GroupChannel';
import { logError } from '~/kit/crashReporter';
import i18n from '~/kit/i18n';
import { KitSnack } from '~/kit/KitComponents';

import type { PushPreference } from '../messagingEnums';
import { repeatOnce } from './repeatOnce';
import { connectedClient, sbIsConnected } from './userFunctions';

const pageSize = 100;

/** A query for the user's own channels or for the public ones. Null while there is no connection. */
export function sbCreateGroupChannelListQuery(isPublic = false): ListQuery<GroupChannel> | null {
  // Callers have to handle null themselves, as `sbHasGroupChannels` does by throwing.
  if (!sbIsConnected()) return null;
  const { groupChannel } = connectedClient('');
  const options = { includeEmpty: true, limit: pageSize };
  return isPublic
    ? groupChannel.createPublicGroupChannelListQuery({ ...options, membershipFilter: 'all' })
    : groupChannel.createMyGroupChannelListQuery({ ...options, order: 'latest_last_message' });
}

/**
 * Returns one page of up to 100 channels. The query remembers its position, so calling this again
 * with the same query continues the list, and starting over takes a new query.
 */
export async function sbGetGroupChannelList(query: ListQuery<GroupChannel>) {
  connectedClient('Skipping sbGetGroupChannelList. Not connected');
  return query.next();
}

export async function sbGetGroupChannel(url: string) {
  const client = connectedClient('Error getting group channel. Not connected.');
  try {
    return await client.groupChannel.getChannel(url);
  } catch (error) {
    // The user is told here and the error is thrown on, so callers such as `sbHideGroupChannel`
    // stop and need no message of their own for a channel that can't be loaded.
    KitSnack.show(i18n.t('messaging:groupError'), KitSnack.duration.SUPER_LONG);
    logError(error);
    throw error;
  }
}

/** Everybody whom the user has blocked. */
export async function sbGetBlockedUserList() {
  const client = connectedClient('Skipping sbGetBlockedUserList. Not connected');
  const query = client.createBlockedUserListQuery({ limit: pageSize });
  const users: GroupUser[] = [];
  // The pages have to be fetched one after another, because `hasNext` is updated by each response.
  // 250 blocked people take three requests.
  while (query.hasNext) users.push(...(await query.next()));
  return users;
}

export async function sbBlockUser(userId: string) {
  const client = connectedClient('Not connected. Skipping sbBlockUser.');
  // Blocking somebody who is already blocked changes nothing, so a second request does no harm if
  // only the first response was lost.
  await repeatOnce(() => client.blockUserWithUserId(userId));
}

export async function sbUnblockUser(userId: string) {
  const client = connectedClient('Not connected. Skipping sbUnblockUser.');
  await repeatOnce(() => client.unblockUserWithUserId(userId));
}

/** Hides a channel until it gets a new message. */
export async function sbHideGroupChannel(url: string) {
  const channel = await sbGetGroupChannel(url);
  try {
    await channel.hide({ hidePreviousMessages: false, allowAutoUnhide: true });
  } catch (error) {
    // only the response may be lost, but a second request could hide a message that has come since
    const { isHidden } = await channel.refresh();
    // If the channel turns out to be hidden, the request did arrive and the call counts as a
    // success. If the refresh fails too, its error is the one that callers get.
    if (!isHidden) throw error;
  }
}

/** The users with these ids: the first hundred at most. */
export async function sbGetUsersById(userIdsFilter: string[]) {
  const client = connectedClient('Skipping sbGetUsersById. Not connected');
  // Only one page is read, so ids beyond the first hundred users are dropped without an error.
  return client.createApplicationUserListQuery({ limit: pageSize, userIdsFilter }).next();
}

export async function sbSetPushPreference(preference: `${PushPreference}`, url: string) {
  const channel = await sbGetGroupChannel(url);
  await repeatOnce(() => channel.setMyPushTriggerOption(preference));
}

export async function sbHasGroupChannels() {
  // The query includes empty channels, so a conversation without any messages counts as well.
  const query = sbCreateGroupChannelListQuery();
  if (!query) throw new Error('Skipping sbHasGroupChannels. No query');
  return (await sbGetGroupChannelList(query)).length > 0;
}
