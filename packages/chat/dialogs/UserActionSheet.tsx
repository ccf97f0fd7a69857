import { KitModalV2 } from '~/kit/KitComponents';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';

import { UserActionSheetWeb } from '../conversation/rows/UserActionSheetWeb';
import type { ChatPerson } from './ChatPerson';

interface UserActionSheetProps {
  isVisible: boolean;
  user?: ChatPerson | null;
  onClose(): void;
  onReportUser(): void;
  onBlockUser(): void;
  /** Called after the closing animation. */
  onHidden?(): void;
}

/** What can be done about a person, on phones. It stays open until the caller closes it. */
export function UserActionSheet({ onHidden, user, ...props }: UserActionSheetProps) {
  const { sizeClass } = useSizeClass();
  if (!user) return null;
  return (
    <KitModalV2
      isVisible={props.isVisible}
      onClose={props.onClose}
      onModalHide={onHidden}
      anchorBottom={sizeClass === SizeClass.Small}
      coverScreen>
      <UserActionSheetWeb user={user} {...props} />
    </KitModalV2>
  );
}
