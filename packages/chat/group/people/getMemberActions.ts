import type { GroupChannel, GroupUser } from '~/chatClient/GroupChannel';
import type { ChatThunk } from '~/chatCore/store/chatStore';
import {
  changeManagerToUser,
  changeUserToManager,
  removeUser,
  unblockUser,
} from '~/chatCore/store/memberActions';
import i18n from '~/kit/i18n';
import type { IconName } from '~/kit/icons/KitIconTable';

export type MemberAction = 'unblock' | 'remove' | 'promote' | 'demote';

interface ActionDetails {
  icon: IconName;
  label: string;
  isDestructive?: boolean;
  /** The question before it starts: title, text, and the button that confirms. */
  title: string;
  message: string;
  confirm: string;
  start(): ChatThunk;
  /** Said when it has worked. */
  done: string;
}

interface Subject {
  user: Pick<GroupUser, 'userId' | 'nickname'>;
  channel: GroupChannel | null;
  appKey: string;
}

/** What can be done with a member of a group, or with a blocked person. */
export function getMemberActions({
  user,
  channel,
  appKey,
}: Subject): Record<MemberAction, ActionDetails> {
  const { nickname } = user;
  const [firstName] = nickname.split(' ');
  const t = i18n.getFixedT(null, 'messaging');
  return {
    unblock: {
      icon: 'person',
      label: t('unblockUser'),
      title: `Unblock ${nickname}`,
      message: `You will be able to receive new messages from ${firstName}, but not anything that may have been sent during the block.`,
      confirm: 'Unblock',
      start: () => unblockUser(channel, user),
      done: `${nickname} unblocked`,
    },
    remove: {
      icon: 'remove',
      label: t('removeFromGroup'),
      isDestructive: true,
      title: `Remove ${nickname}`,
      message:
        'Are you sure you want to remove this member? They will no longer have access to the group or its messages.',
      confirm: 'Remove',
      start: () => removeUser(channel!, user),
      done: `${nickname} removed.`,
    },
    promote: {
      icon: 'person-circle',
      label: 'Change role to Manager',
      title: `Change ${nickname}'s role to Manager`,
      message: 'They will have the ability to edit the group, delete messages, and remove Members.',
      confirm: 'Change',
      start: () => changeUserToManager(channel!, user),
      done: `${nickname} changed to Manager`,
    },
    demote: {
      icon: 'person-circle',
      label: 'Change to Member',
      title: `Change ${nickname}'s role to Member`,
      message: 'They will lose the ability to edit the group, delete messages, and remove Members.',
      confirm: 'Change',
      start: () => changeManagerToUser(channel!, user, appKey),
      done: `${nickname} changed to Member`,
    },
  };
}
