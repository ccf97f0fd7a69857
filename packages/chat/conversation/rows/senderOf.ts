import type { GroupMessage, GroupUser } from '~/chatClient/GroupChannel';
import { readMessageData } from '~/chatCore/sdk/messageData';
import i18n from '~/kit/i18n';

export const ADMIN_USER_ID = 'ADMIN';

/** For example "Pastor Ann from Grace Church". */
export const getAdminMessageNickname = (
  data: { adminSenderName?: string } | undefined,
  appTitle: string,
) =>
  data?.adminSenderName && appTitle
    ? i18n.t('messaging:nameFromChurch', { name: data.adminSenderName, church: appTitle })
    : data?.adminSenderName || appTitle;

/** The sender of a message. The chat service sends messages of the church without one. */
export const senderOf = (message: GroupMessage, appTitle: string): GroupUser =>
  message.sender ?? {
    userId: ADMIN_USER_ID,
    nickname: getAdminMessageNickname(readMessageData(message), appTitle),
    profileUrl: '',
    plainProfileUrl: '',
  };
