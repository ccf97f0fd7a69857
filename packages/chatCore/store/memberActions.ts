/*
 * Keeps the lists of members, invitations and blocked people in the chat state in step with the
 * chat service and the SDK. A change is sent first, and the lists are then reloaded or filtered,
 * so the state follows what was accepted. Loading members also refreshes the blocked list, because
 * each member is marked from it. Since the user or the open conversation can change during a
 * request, `forThisUser` guards the loads, and the current channel is compared before a channel's
 * list is stored. Failed requests are mostly reported through the resolved value, not by
 * rejecting.
 */
import debug from 'debug';

import type { GroupChannel, GroupUser } from '~/chatClient/GroupChannel';
import { logError } from '~/kit/crashReporter';
import i18n from '~/kit/i18n';
import { excludedStatusCodes } from '~/service/excludedStatusCodes';
import { isLost } from '~/service/ServiceResponse';

import { formatSnackList } from '../channelText';
import { InviteType, MemberRole } from '../messagingEnums';
import { sbBlockUser, sbGetBlockedUserList, sbUnblockUser } from '../sdk/channelFunctions';
import { forThisUser } from '../sdk/userFunctions';
import { ChatService, type ChatServiceResult, isSuccess } from '../service/ChatService';
import {
  setAddedUsers,
  setIsLoading,
  updateBlockedUserList,
  updateInvitedList,
  updateMemberList,
} from './chatSlice';
import type { ChatThunk } from './chatStore';
import type { ChannelMember, InviteChip, PendingInvite } from './records';

const log = debug('umo:chat:store:memberActions');

type Channel = Pick<GroupChannel, 'url'>;
type Person = Pick<GroupUser, 'userId' | 'nickname'>;

// The lists

/** Loads the people whom the user has blocked. If that fails, the last list stays. */
export const getBlockedUserList = (): ChatThunk => async dispatch => {
  try {
    // The list is awaited before anything is dispatched, so a failure leaves the stored one
    // untouched.
    dispatch(updateBlockedUserList(await forThisUser(sbGetBlockedUserList())));
    return true;
  } catch (error) {
    log('Failed to get the blocked users', error);
    return false;
  }
};

/**
 * A member in the field names of the service; `getMemberList` maps it to those of the store.
 */
type MemberResource = Pick<ChannelMember, 'id' | 'role' | '_embedded'> &
  Record<'app_key' | 'profile_url' | 'user_id', string> & {
    /** Absent for people without a name. */
    nickname?: string | null;
    is_online: boolean;
  };

/** Loads the members of a channel, and whether the user has blocked them. */
export const getMemberList =
  (url?: string): ChatThunk =>
  async (dispatch, getState) => {
    if (!url) return false;
    try {
      // This must come before the members are mapped, as `isBlockedByMe` is read from the stored
      // list. A failed load only resolves to false and the last list is used, so what gets caught
      // here is the rejection of `forThisUser`.
      await forThisUser(dispatch(getBlockedUserList()));
    } catch {
      return false; // the next user may not be in this channel
    }
    // A rejection is turned into a value, so that failures of either kind end in the check for
    // missing members below.
    const result = await forThisUser(
      ChatService.getFiltered('channel-members', [['channel_id', url]]),
    ).catch((error: ChatServiceResult) => error);
    const members: MemberResource[] | undefined = result.data?.['channel-members'];
    // An empty array passes this check, so a channel without members empties the list, while a
    // failure keeps the old one.
    if (!members) {
      log('Failed to get the members', result);
      return false;
    }
    // Read after the requests, because the blocked list and the open channel may have changed
    // while they ran.
    const { blockedUserList = [], channel } = getState().chat;
    if (channel && channel.url !== url) return true; // another conversation was opened meanwhile
    const blocked = new Set(blockedUserList.map(({ userId }) => userId));
    dispatch(
      updateMemberList(
        members.map(member => ({
          id: member.id,
          appKey: member.app_key,
          nickname: member.nickname ?? '',
          profileUrl: member.profile_url,
          isOnline: member.is_online,
          userId: member.user_id,
          role: member.role,
          isBlockedByMe: blocked.has(member.user_id),
          _embedded: member._embedded,
        })),
      ),
    );
    return true;
  };

type InviteResource = Record<'id' | 'created_at' | 'message_endpoint', string>;

/** Loads the invitations to a channel that have not been accepted yet. */
export const getInvitedList =
  (url?: string, appKey?: string, token?: string): ChatThunk =>
  async (dispatch, getState) => {
    // With `||`, an empty key also falls back to the one in the store.
    const key = appKey || getState().system.appKey;
    if (!url || !key) return false;
    // Stays empty if the request fails, and is stored all the same: unlike the members, old
    // invitations don't survive a failed load.
    let invites: PendingInvite[] = [];
    let isLoaded = false;
    try {
      const filters: [string, string][] = [
        ['app_key', key],
        ['chat_client_channel_id', url],
        ['accepted_at', 'null'],
      ];
      const result = await forThisUser(
        ChatService.getFiltered('channel-invites', filters, key, token),
      );
      isLoaded = result.status === 200;
      const resources: InviteResource[] = result.data?.['channel-invites'] ?? [];
      // `title` holds the address that was invited, which `inviteMemberList` later compares with
      // the data of its chips.
      invites = resources.map(({ id, created_at, message_endpoint }) => ({
        id,
        timestamp: created_at,
        title: message_endpoint,
      }));
      if (!isLoaded && result.message && !excludedStatusCodes.includes(result.status))
        logError(result.message);
    } catch (error) {
      log('Failed to get the invitations', error);
      logError(error);
    }
    // Invitations of a conversation that is no longer open are dropped, but the result still tells
    // whether they were loaded.
    const { channel } = getState().chat;
    if (!channel || channel.url === url) dispatch(updateInvitedList(invites));
    return isLoaded;
  };

// Inviting

const invite = (chip: InviteChip, { url }: Channel, appKey: string) =>
  chip.type === InviteType.User
    ? ChatService.post('channel-members', {
        app_key: appKey,
        user_id: (chip.data as Pick<Person, 'userId'>).userId,
        role: MemberRole.Member,
        _embedded: { channel: { id: url } },
      })
    : ChatService.post('channel-invite', {
        app_key: appKey,
        message_type: chip.type,
        message_endpoint: String(chip.data),
        chat_client_channel_id: url,
      });

/**
 * Adds or invites people. A text for the user says who was invited, and who was not. Resolves to those
 * who can be invited again, because the request has failed.
 */
export const inviteMemberList =
  (chips: readonly InviteChip[], channel: Channel): ChatThunk<Promise<InviteChip[]>> =>
  async (dispatch, getState) => {
    const { appKey } = getState().system;
    const added: string[] = [];
    const failures: string[] = [];
    const failed: InviteChip[] = [];
    dispatch(setIsLoading(true));
    // The lists are reloaded only after all requests have been answered, since they decide below
    // whether an invitation without a response has arrived.
    const sendInvites = async () => {
      const answers = await Promise.all(chips.map(chip => invite(chip, channel, appKey)));
      await forThisUser(dispatch(getMemberList(channel.url)));
      await dispatch(getInvitedList(channel.url));
      return answers;
    };
    const results = await forThisUser(sendInvites()).catch(() => undefined);
    dispatch(setIsLoading(false));
    if (!results) return []; // the next user must not see who was invited
    const { memberList, invitedList, channel: current } = getState().chat;
    // If another conversation is open by now, the lists are not those of this channel and prove
    // nothing, so a lost request counts as failed.
    const hasLists = !current || current.url === channel.url;
    // the service may have handled a request whose response was lost
    const isThere = ({ data }: InviteChip) =>
      typeof data === 'string'
        ? invitedList.some(({ title }) => title === data)
        : memberList.some(({ userId }) => userId === data.userId);
    // `Promise.all` keeps the order of the chips, so the index pairs each answer with its person.
    // For example, 201 adds a name to `added`, 409 adds only a line of text, and 500 adds a line
    // and also returns the chip.
    results.forEach((result, index) => {
      const chip = chips[index];
      if (isSuccess(result) || (isLost(result) && hasLists && isThere(chip)))
        added.push(chip.title);
      else if (result.status === 409)
        failures.push(i18n.t('messaging:alreadyAdded', { name: chip.title }));
      else {
        failures.push(i18n.t('messaging:addError', { name: chip.title }));
        failed.push(chip);
      }
    });
    // Filtering drops an empty text, which would otherwise leave a blank line.
    const lines = [formatSnackList(added, i18n.t('messaging:invited'), 3), ...failures].filter(
      Boolean,
    );
    dispatch(setAddedUsers(lines.join('\n')));
    return failed;
  };

// One member

const withoutUser =
  ({ userId }: Person): ChatThunk<void> =>
  (dispatch, getState) => {
    // Filters the stored list without a request, so call this only once the service has accepted
    // the change.
    const members = getState().chat.memberList;
    dispatch(updateMemberList(members.filter(member => member.userId !== userId)));
  };

export const blockUser =
  (_channel: Channel | null | undefined, user: Person): ChatThunk =>
  async dispatch => {
    try {
      await sbBlockUser(user.userId);
    } catch (error) {
      log('Error blocking member: ', error);
      return false;
    }
    dispatch(withoutUser(user));
    // The person is already blocked at this point, so a failed reload doesn't change the result.
    await dispatch(getBlockedUserList());
    return true;
  };

export const unblockUser =
  (channel: Channel | null | undefined, user: Person): ChatThunk =>
  async dispatch => {
    try {
      await sbUnblockUser(user.userId);
    } catch (error) {
      log('Error unblocking member: ', error);
      return false;
    }
    // `blockUser` took the person out of the member list, so with a channel the members are loaded
    // again, which refreshes the blocked list as well. Without one, only the blocked list is
    // needed.
    await dispatch(channel ? getMemberList(channel.url) : getBlockedUserList());
    return true;
  };

/**
 * The service's id of a membership: user `gary` in channel `ours` has `ours_gary`.
 */
const membershipId = ({ url }: Channel, { userId }: Pick<Person, 'userId'>) => `${url}_${userId}`;

export const removeUser =
  (channel: Channel, member: Person): ChatThunk =>
  async dispatch => {
    const result = await ChatService.delete('channel-members', membershipId(channel, member));
    // The member leaves the list only after a success, so somebody whom the service refuses to
    // remove stays visible.
    if (!isSuccess(result)) {
      log('Error removing member: ', result);
      return false;
    }
    dispatch(withoutUser(member));
    return true;
  };

export const changeUserToManager =
  (channel: Channel, { userId }: Pick<Person, 'userId'>): ChatThunk =>
  async dispatch => {
    const owner = { chat_user_id: userId };
    const result = await ChatService.post('channel-owner', owner, channel.url);
    // Reloads even if the request failed, so the roles shown are those that the service has. The
    // result reports the request alone, not the reload.
    await dispatch(getMemberList(channel.url));
    return isSuccess(result);
  };

export const changeManagerToUser =
  (channel: Channel, member: Pick<Person, 'userId'>, appKey: string): ChatThunk =>
  async dispatch => {
    // Making a manager a member again changes the role of the existing membership, so the person
    // stays in the channel.
    const changes = { app_key: appKey, role: MemberRole.Member };
    const id = membershipId(channel, member);
    const result = await ChatService.patch('channel-members', id, changes);
    await dispatch(getMemberList(channel.url));
    return isSuccess(result);
  };
