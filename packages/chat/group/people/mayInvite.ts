import type { GroupChannel } from '~/chatClient/GroupChannel';
import { isGroupManager } from '~/chatCore/isGroupManager';
import type { Group } from '~/groups/groupRecords';

/** Whether the user can add people: the managers always, other members only to an open group. */
export const mayInvite = (channel: GroupChannel, group?: Group | null) =>
  isGroupManager(channel) ||
  (channel.myMemberState !== 'none' && group?.enrollment_type === 'open');
