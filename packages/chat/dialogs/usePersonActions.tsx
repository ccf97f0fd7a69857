import debug from 'debug';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { isWithOthers } from '~/chatCore/isWithOthers';
import { sbGetUsersById } from '~/chatCore/sdk/channelFunctions';
import type { ChatDispatch, ChatThunk } from '~/chatCore/store/chatStore';
import { blockUser } from '~/chatCore/store/memberActions';
import { KitSnack } from '~/kit/KitComponents';
import { useDialogs } from '~/kit/overlays/useDialogs';

import { BlockUserModal } from './BlockUserModal';
import type { ChatPerson } from './ChatPerson';
import type { ReportReason } from './ReportDialog';
import { ReportUserModal } from './ReportUserModal';
import { useHideConversation } from './useHideConversation';
import { UserActionSheet } from './UserActionSheet';

const log = debug('umo:chat:dialogs:usePersonActions');

type Person = ChatPerson & { userId: string };

interface PersonActions {
  /** Opens the sheet of a person, which leads to the dialogs. */
  open(user: Person): void;
  report(user: Person): void;
  block(user: Person): void;
  /** The sheet, and the dialogs that it leads to. */
  overlays: ReactNode;
}

/**
 * Not in the hook: the React Compiler skips functions with `??` inside `try`, and then each new message
 * would re-render all others.
 */
async function reportUser(channel: GroupChannel, { userId }: Person, reason: ReportReason) {
  const member = channel.members.find(known => known.userId === userId);
  await channel.reportUser(member ?? (await sbGetUsersById([userId]))[0], reason, '');
}

/** False for a direct conversation in which the user has blocked everybody else. */
const hasOthers =
  (channel: GroupChannel): ChatThunk<boolean> =>
  (_, getState) =>
    isWithOthers(channel, getState().chat.blockedUserList);

/** What the user can do about somebody in a conversation: report or block them. */
export function usePersonActions(channel: GroupChannel | null): PersonActions {
  const { t } = useTranslation(['groups', 'messaging']);
  const dispatch = useDispatch<ChatDispatch>();
  const { hide } = useHideConversation();
  const dialogs = useDialogs<'user' | 'report' | 'block'>();
  // stays while a dialog closes, so that its content doesn't disappear too early
  const [user, setUser] = useState<Person>();

  async function report(reported: Person, reason: ReportReason) {
    dialogs.close();
    try {
      await reportUser(channel!, reported, reason);
      KitSnack.show(t('groups:memberReported', { member: reported.nickname }));
    } catch (error) {
      log('Could not report user: ', error);
      KitSnack.show(t('groups:reportPersonError'));
    }
  }

  async function block(blocked: Person) {
    if (!(await dispatch(blockUser(channel, blocked))))
      return KitSnack.show(t('messaging:errorMessage'));
    KitSnack.show(t('groups:memberBlocked', { member: blocked.nickname }));
    if (channel && !dispatch(hasOthers(channel))) void hide(channel);
  }

  const show = (dialog: 'user' | 'report' | 'block') => (selected: Person) => {
    setUser(selected);
    dialogs.open(dialog);
  };

  return {
    open: show('user'),
    report: show('report'),
    block: show('block'),
    overlays: user && (
      <>
        <UserActionSheet
          {...dialogs.propsOf('user')}
          user={user}
          onReportUser={() => dialogs.replaceBy('report')}
          onBlockUser={() => dialogs.replaceBy('block')}
        />
        <ReportUserModal
          {...dialogs.propsOf('report')}
          userToReport={user}
          onReport={reason => void report(user, reason)}
        />
        <BlockUserModal
          {...dialogs.propsOf('block')}
          userToBlock={user}
          confirmBlockUser={() => void block(user)}
        />
      </>
    ),
  };
}
