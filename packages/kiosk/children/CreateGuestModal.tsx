/*
 * Creates a child and links it to the household as a guest, with a session if one is required. The
 * session is chosen outside this dialog, which shows its title and waits for it before saving. The
 * new profile is handed to the caller once the write is done.
 */
import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { useShellContext } from '~/kit/ShellContext';
import type { PeopleProfile } from '~/service/PeopleService';

import { useLinkedProfile } from '../people/useLinkedProfile';
import { useFamilyWrite } from '../useFamilyWrite';
import { NotesFields } from './ChildFields';
import { type ChildDialogProps, ChildProfileModal } from './ChildProfileModal';
import { SessionRow } from './SessionRow';
import { useChildForm } from './useChildForm';

interface CreateGuestModalProps extends ChildDialogProps {
  /** Whether people have to choose a session. */
  showSession: boolean;
  /** The title of the chosen session. */
  session?: string;
  onEditSession(): void;
  onAdded(guest: PeopleProfile): void;
}

/** Adds a child who belongs to another household. What is typed stays while the dialog is hidden. */
export function CreateGuestModal({
  showSession,
  session,
  onEditSession,
  onAdded,
  ...dialog
}: CreateGuestModalProps) {
  const { t } = useTranslation('check-in');
  const { orgKey } = useShellContext().app;
  const { running, write } = useFamilyWrite<'saving'>();
  const addLinked = useLinkedProfile('guest');
  // The birthday has no field here, so its text stays as it started and the profile is sent with a
  // null date_of_birth.
  const form = useChildForm({ needsBirthday: false });
  const { profile, newProfile, account } = form;

  // The profile itself gets no household. The tie to this one comes from addLinked, which was set
  // up for "guest" above.
  const save = () =>
    write<PeopleProfile>('saving', {
      send: token =>
        addLinked(token, {
          org_key: orgKey,
          ...profile,
          ...newProfile,
          _embedded: { household: null, 'end-user': account },
        }),
      invalidates: ['household'],
      message: t('textProfileAdded', { name: getFullName(profile) }),
      // The caller gets the new guest first, and only then is the dialog closed.
      onDone(guest) {
        onAdded(guest);
        dialog.onClose();
      },
    });

  // With showSession and no session the save stays disabled even if the form is complete. Without
  // showSession the form alone decides.
  return (
    <ChildProfileModal
      {...dialog}
      title={t('textNewGuest')}
      form={form}
      isReady={form.isReady && Boolean(session || !showSession)}
      isSaving={Boolean(running)}
      onSave={save}>
      {showSession && (
        <SessionRow title={session ?? t('textChooseASession')} onPress={onEditSession} />
      )}
      <NotesFields form={form} />
    </ChildProfileModal>
  );
}
