import type { Group, GroupMember, JoinRequest } from '../groupRecords';

/** What the page of a group offers to the person who looks at it. */
export type GroupAction =
  /** Members open the conversation. */
  | 'view'
  /** Accepts an invitation. */
  | 'accept'
  | 'join'
  /** Asks the managers to be let in. */
  | 'request'
  /** The managers have not answered yet. */
  | 'pending'
  /** The group takes no new members. */
  | 'closed'
  /** Not known yet. */
  | undefined;

export const isActive = ({ messaging_status: status }: GroupMember) =>
  !status || status === 'active';

interface Viewer {
  group: Group;
  membership?: GroupMember;
  /** Undefined until it is known, null if there is none. */
  invitation?: string | null;
  joinRequest?: JoinRequest | null;
}

/** Undefined while something is missing that decides about the action. */
export function getGroupAction({
  group: { enrollment_type: enrollment },
  membership,
  invitation,
  joinRequest,
}: Viewer): GroupAction {
  if (membership && isActive(membership)) return 'view';
  if (invitation) return 'accept';
  if (invitation === undefined) return undefined;
  if (enrollment === 'closed') return 'closed';
  if (enrollment !== 'request_to_join') return 'join';
  if (joinRequest === undefined) return undefined;
  return joinRequest && joinRequest.status !== 'denied' ? 'pending' : 'request';
}
