import type { GroupUser } from '~/chatClient/GroupChannel';
import type { ChannelMember } from '~/chatCore/store/records';

/** The sender of a message, or a member of a channel. */
export type ChatPerson = Pick<GroupUser, 'nickname'> &
  Partial<Pick<GroupUser, 'plainProfileUrl'> & Pick<ChannelMember, '_embedded'>>;

export const pictureOf = ({ plainProfileUrl, _embedded }: ChatPerson) =>
  plainProfileUrl || _embedded?.['chat-user']?.profile_url;
