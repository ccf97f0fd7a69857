/*
 * Builds a table with the icon, texts and thunk for each action on a member. The table holds all
 * actions whatever the person's role or the channel's type, so the caller must pick those that
 * apply. Nothing is dispatched here: the caller shows the question, dispatches the result of start
 * and shows done if that worked.
 */
import type { GroupChannel, GroupUser } from '~/chatClient/GroupChannel';
import type { ChatThunk } from '~/chatCore/store/chatStore';
import {
  blockUser,
  changeManagerToUser,
  changeUserToManager,
  removeUser,
  unblockUser,
} from '~/chatCore/store/memberActions';
import i18n from '~/kit/i18n';
import type { IconName } from '~/kit/icons/KitIconTable';

export type MemberAction = 'block' | 'unblock' | 'remove' | 'promote' | 'demote';

interface ActionDetails {
  icon: IconName;
  label: string;
  isDestructive?: boolean;
  /** The question before it starts: title, text, and the button that confirms. */
  title: string;
  message: string;
  confirm: string;
  /**
   * A function, so that the thunk is created after the user has confirmed and not whenever the
   * table is built.
   */
  start(): ChatThunk;
  /** Said when it has worked. */
  done: string;
}

interface Subject {
  user: Pick<GroupUser, 'userId' | 'nickname'>;
  /**
   * May be null for block and unblock, which pass it on as it is. The other three actions need a
   * channel.
   */
  channel: GroupChannel | null;
  appKey: string;
}

/** What can be done with a member of a group, or with a blocked person. */
export function getMemberActions({
  user,
  channel,
  appKey,
}: Subject): Record<MemberAction, ActionDetails> {
  const name = user.nickname;
  // Takes the text before the first space: "Ann Lee" gives "Ann", and a name without a space stays
  // whole.
  const [firstName] = name.split(' ');
  // Null leaves the language open and fixes just the namespace, so keys from other namespaces go
  // through i18n.t with their prefix.
  const t = i18n.getFixedT(null, 'messaging');
  return {
    block: {
      icon: 'block',
      label: t('blockUser'),
      isDestructive: true,
      title: t('blockUserWithName', { name }),
      message: t('blockUserDescription'),
      confirm: t('block'),
      start: () => blockUser(channel, user),
      done: i18n.t('groups:memberBlocked', { member: name }),
    },
    unblock: {
      icon: 'person',
      label: t('unblockUser'),
      title: t('unblockUserWithName', { name }),
      message: t('unblockUserDescription', { name: firstName }),
      confirm: t('unblock'),
      start: () => unblockUser(channel, user),
      done: t('userUnblocked', { name }),
    },
    remove: {
      icon: 'remove',
      label: t('removeFromGroup'),
      isDestructive: true,
      title: t('removeMemberWithName', { name }),
      message: t('removeMemberDescription'),
      confirm: i18n.t('common:remove'),
      // The exclamation mark satisfies the compiler and checks nothing at run time, so remove,
      // promote and demote must not be offered without a channel.
      start: () => removeUser(channel!, user),
      done: t('memberRemoved', { name }),
    },
    promote: {
      icon: 'person-circle',
      label: t('changeToManager'),
      title: t('changeToManagerTitle', { name }),
      message: t('changeToManagerDescription'),
      confirm: t('change'),
      start: () => changeUserToManager(channel!, user),
      done: t('changedToManager', { name }),
    },
    demote: {
      icon: 'person-circle',
      label: t('changeToMember'),
      title: t('changeToMemberTitle', { name }),
      message: t('changeToMemberDescription'),
      confirm: t('change'),
      start: () => changeManagerToUser(channel!, user, appKey),
      done: t('changedToMember', { name }),
    },
  };
}
