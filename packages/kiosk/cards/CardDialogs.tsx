/*
 * Shows one of three dialogs about a child, while the parent holds which one. The details lead to
 * the other two by calling `setDialog` with their names.
 */
import type { PeopleProfile } from '~/service/PeopleService';

import { ChildDetailModal } from '../children/ChildDetailModal';
import { EditChildModal } from '../children/EditChildModal';
import { RemoveProfileModal } from '../children/RemoveProfileModal';

export type CardDialog = 'details' | 'editor' | 'removal';

interface CardDialogsProps {
  dialog: CardDialog;
  setDialog(dialog?: CardDialog): void;
  profile: PeopleProfile;
  isGuestProfile: boolean;
  session?: string;
  showSession?: boolean;
  onEditSession?(): void;
}

/** What the edit button of a child's card opens. */
export function CardDialogs({
  dialog,
  setDialog,
  session,
  showSession,
  onEditSession,
  ...person
}: CardDialogsProps) {
  // Closing calls `setDialog` with nothing. The parent must then stop rendering this component,
  // since `isVisible` stays true.
  const common = { isVisible: true, onClose: () => setDialog() };
  if (dialog === 'editor') return <EditChildModal {...common} {...person} />;
  if (dialog === 'removal') return <RemoveProfileModal {...common} {...person} />;
  return (
    <ChildDetailModal
      {...common}
      profile={person.profile}
      session={session}
      showSession={showSession}
      onEditProfile={() => setDialog('editor')}
      onRemoveProfile={() => setDialog('removal')}
      onEditSession={
        onEditSession &&
        (() => {
          // Closes the details first, so that whatever `onEditSession` opens comes after that.
          // Without `onEditSession`, the details get no handler at all.
          setDialog();
          onEditSession();
        })
      }
    />
  );
}
