import type { GroupUser } from '~/chatClient/GroupChannel';

/** A sender whose picture and name can be pressed. */
export interface PersonProps {
  user: GroupUser;
  disabled?: boolean;
  onReport?(user: GroupUser): void;
  onBlock?(user: GroupUser): void;
}
