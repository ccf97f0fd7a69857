import { useState } from 'react';

import { PersonCard, type PersonCardProps } from '~/checkIn/PersonCard';

import { useDescribeContact } from '../people/useDescribeContact';
import { type CardDialog, CardDialogs } from './CardDialogs';

interface ProfileCardProps extends Omit<PersonCardProps, 'contact' | 'onEdit'> {
  showContactInfo?: boolean;
  /** For a child who belongs to another household. */
  isGuestProfile?: boolean;
  /** The edit button opens the notes and all else of a child. */
  hasDetails?: boolean;
  /** Lets people choose a session for this person. */
  onEditSession?(): void;
  /** Default: shown for children, and with `onEditSession`. */
  showEditIcon?: boolean;
}

/** A person's card at the kiosk, with the dialogs that its edit button opens. */
export function ProfileCard({
  showContactInfo = false,
  isGuestProfile = false,
  hasDetails = false,
  onEditSession,
  showEditIcon,
  ...card
}: ProfileCardProps) {
  const { profile, isChild, isCheckedIn, session, showSession } = card;
  const describeContact = useDescribeContact();
  const [dialog, setDialog] = useState<CardDialog>();
  const edit = hasDetails ? () => setDialog('details') : onEditSession;
  const isEditable = showEditIcon ?? (isChild || Boolean(onEditSession));

  return (
    <>
      <PersonCard
        {...card}
        contact={showContactInfo ? describeContact(profile) : undefined}
        onEdit={isEditable ? edit : undefined}
      />
      {dialog && (
        <CardDialogs
          dialog={dialog}
          setDialog={setDialog}
          profile={profile}
          isGuestProfile={isGuestProfile}
          session={session}
          showSession={showSession}
          onEditSession={isCheckedIn ? undefined : onEditSession}
        />
      )}
    </>
  );
}
