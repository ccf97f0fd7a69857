import { useState } from 'react';

import { PersonCard, type PersonCardProps } from '~/checkIn/PersonCard';

import { useDescribeContact } from '../people/useDescribeContact';
import { type CardDialog, CardDialogs } from './CardDialogs';

interface ProfileCardProps extends Omit<PersonCardProps, 'contact' | 'onEdit'> {
  showContactInfo?: boolean;
  /** For a child who belongs to another household. */
  isGuestProfile?: boolean;
  /** Lets people choose a session for this person. */
  onEditSession?(): void;
}

/**
 * A person's card at the kiosk. The edit button of a child opens the notes and everything else, that of
 * an adult only the choice of a session.
 */
export function ProfileCard({
  showContactInfo = false,
  isGuestProfile = false,
  onEditSession,
  ...card
}: ProfileCardProps) {
  const { profile, isChild, isCheckedIn, session, showSession } = card;
  const describeContact = useDescribeContact();
  const [dialog, setDialog] = useState<CardDialog>();

  return (
    <>
      <PersonCard
        {...card}
        contact={showContactInfo ? describeContact(profile) : undefined}
        onEdit={isChild ? () => setDialog('details') : onEditSession}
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
