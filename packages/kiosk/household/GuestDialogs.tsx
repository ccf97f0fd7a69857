/*
 * Switches between the guest form and the choice of a session. The chosen session is kept here,
 * above both dialogs, and is applied only once the form reports the new guest's id; without a
 * session the guest is added and no session is chosen.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useSessionTypes } from '~/checkIn/sessions';
import type { EventSession } from '~/service/EventsService';

import { CreateGuestModal } from '../children/CreateGuestModal';
import { OptionsModal } from '../dialogs/OptionsModal';

interface GuestDialogsProps {
  sessions: EventSession[];
  onChooseSession(profileId: string, session: EventSession): void;
  onClose(): void;
}

/** The form for a new guest, and in its place the choice of the guest's session. */
export function GuestDialogs({ sessions, onChooseSession, onClose }: GuestDialogsProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const { childSessions } = useSessionTypes(sessions);
  const [session, setSession] = useState<EventSession>();
  const [isChoosing, setChoosing] = useState(false);
  const [selected, select] = useState<number>();

  function openChoice() {
    // Starts from the saved session each time, so an option that was marked but not saved is
    // forgotten. If the second session is saved, index 1 is marked; with none saved, nothing is.
    select(session && childSessions.indexOf(session));
    setChoosing(true);
  }

  return (
    <>
      <CreateGuestModal
        isVisible={!isChoosing}
        showSession={sessions.length > 1 && childSessions.length > 0}
        session={session?.title}
        onEditSession={openChoice}
        onAdded={({ id }) => session && onChooseSession(id, session)}
        onClose={onClose}
      />
      <OptionsModal
        isVisible={isChoosing}
        title={t('textChooseASession')}
        continueTitle={t('common:buttonTitleSave')}
        options={childSessions}
        selectedOption={selected}
        setSelectedOption={select}
        onContinue={index => {
          // Only this step saves the choice. Closing the dialog returns to the form with the
          // earlier session.
          setSession(childSessions[index]);
          setChoosing(false);
        }}
        onClose={() => setChoosing(false)}
      />
    </>
  );
}
