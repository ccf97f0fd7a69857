import { type ReactNode, useState } from 'react';

import { KitPopup } from '~/kit/overlays/KitPopup';

import type { PersonProps } from './PersonProps';
import { UserActionSheetWeb } from './UserActionSheetWeb';

interface UserPopupProps extends PersonProps {
  /** What opens the popup. */
  children: ReactNode;
  /** Opens the popup from elsewhere. */
  isOpen?: boolean;
  setIsOpen?(isOpen: boolean): void;
}

/** Opens what can be done about a person, in browsers. */
export function UserPopup({ user, onReport, onBlock, children, ...props }: UserPopupProps) {
  const [choices, setChoices] = useState(0);
  const closeAndCall = (act?: (person: typeof user) => void) => () => {
    setChoices(choices + 1);
    props.setIsOpen?.(false);
    act?.(user);
  };
  return (
    <KitPopup
      {...props}
      key={choices} // closes the popup after each choice
      triggerType="click"
      position="top left"
      content={
        <UserActionSheetWeb
          user={user}
          onReportUser={closeAndCall(onReport)}
          onBlockUser={closeAndCall(onBlock)}
        />
      }>
      {children}
    </KitPopup>
  );
}
