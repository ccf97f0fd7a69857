import type { GroupUser } from '~/chatClient/GroupChannel';

import type { InviteType, MemberRole } from '../messagingEnums';

/** A member of the open channel, with what the platform's chat service knows about them. */
export interface ChannelMember {
  /** The id of the membership. */
  id: string;
  appKey: string;
  nickname: string;
  profileUrl: string;
  isOnline: boolean;
  userId: string;
  role: `${MemberRole}`;
  /** Whether the signed-in user has blocked them. */
  isBlockedByMe: boolean;
  _embedded?: { 'chat-user'?: { id: string; profile_url?: string }; [name: string]: unknown };
}

/** An invitation that has not been accepted yet. */
export interface PendingInvite {
  id: string;
  /** When it was sent, as text. */
  timestamp: string;
  /** The invited phone number or e-mail address. */
  title: string;
}

/** Somebody who was chosen on the invite screen. */
export interface InviteChip {
  type: `${InviteType}`;
  /** For "user" the chat user, else the phone number or e-mail address. */
  data: Pick<GroupUser, 'userId' | 'profileUrl'> | string;
  title: string;
}
