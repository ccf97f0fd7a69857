import debug from 'debug';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { KitSnack } from '~/kit/KitComponents';

import { useDialogs } from '../actions/useDialogs';
import { sbGetUsersById } from '../sdk/channelFunctions';
import type { ChatDispatch } from '../store/chatStore';
import { blockUser } from '../store/memberActions';
import type { ChannelMember } from '../store/records';
import { BlockUserModal } from './BlockUserModal';
import type { ReportReason } from './ReportDialog';
import { ReportUserModal } from './ReportUserModal';
import { UserActionSheet } from './UserActionSheet';

const log = debug('umo:chat:screen:ChannelDetailsScreen');

interface PersonActions {
  /** Opens the sheet of a member. */
  open(member: ChannelMember): void;
  /** The sheet, and the dialogs that it leads to. */
  overlays: ReactNode;
}

/** What the user can do about a member of a conversation: report or block them. */
export function usePersonActions(
  channel: GroupChannel,
  onBlocked?: (member: ChannelMember) => void,
): PersonActions {
  const { t } = useTranslation(['groups', 'messaging']);
  const dispatch = useDispatch<ChatDispatch>();
  const dialogs = useDialogs<'user' | 'report' | 'block'>();
  // stays while a dialog closes
  const [member, setMember] = useState<ChannelMember>();

  async function report({ userId, nickname }: ChannelMember, reason: ReportReason) {
    dialogs.close();
    try {
      const known = channel.members.find(user => user.userId === userId);
      await channel.reportUser(known ?? (await sbGetUsersById([userId]))[0], reason, '');
      KitSnack.show(t('groups:memberReported', { member: nickname }));
    } catch (error) {
      log('Could not report user: ', error);
      KitSnack.show(t('groups:reportPersonError'));
    }
  }

  async function block(blocked: ChannelMember) {
    if (!(await dispatch(blockUser(channel, blocked))))
      return KitSnack.show(t('messaging:errorMessage'));
    KitSnack.show(t('groups:memberBlocked', { member: blocked.nickname }));
    onBlocked?.(blocked);
  }

  return {
    open(selected) {
      setMember(selected);
      dialogs.open('user');
    },
    overlays: member && (
      <>
        <UserActionSheet
          {...dialogs.propsOf('user')}
          user={member}
          onReportUser={() => dialogs.replaceBy('report')}
          onBlockUser={() => dialogs.replaceBy('block')}
        />
        <ReportUserModal
          {...dialogs.propsOf('report')}
          userToReport={member}
          onReport={reason => void report(member, reason)}
        />
        <BlockUserModal
          {...dialogs.propsOf('block')}
          userToBlock={member}
          confirmBlockUser={() => void block(member)}
        />
      </>
    ),
  };
}
