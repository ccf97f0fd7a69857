/*
 * Updates an existing child from the shared form and closes when the write is done. Saving needs a
 * complete form that differs from the stored profile.
 */
import { useTranslation } from 'react-i18next';

import { useShellContext } from '~/kit/ShellContext';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';

import { useFamilyWrite } from '../useFamilyWrite';
import { BirthdayField, GradeField } from './ChildFields';
import { type ChildDialogProps, ChildProfileModal } from './ChildProfileModal';
import { useChildForm } from './useChildForm';

interface EditChildModalProps extends ChildDialogProps {
  profile: PeopleProfile;
  isGuestProfile: boolean;
}

/** Corrects the name, gender, birthday and grade of a child. A guest's birthday is not shown. */
export function EditChildModal({ profile, isGuestProfile, ...dialog }: EditChildModalProps) {
  const { t } = useTranslation('check-in');
  const { orgKey } = useShellContext().app;
  const { running, write } = useFamilyWrite<'saving'>();
  // A guest's birthday can't be filled in here, so a missing one must not block the save.
  const form = useChildForm({ profile, needsBirthday: !isGuestProfile });

  // Sends all of form.profile, also the fields that are unchanged. The notes in form.newProfile
  // must stay out: they start empty, so sending them would erase the stored ones.
  const save = () =>
    write('saving', {
      send: token =>
        PeopleService.UpdateProfile({
          token,
          id: profile.id,
          body: { org_key: orgKey, ...form.profile },
        }),
      invalidates: ['household'],
      onDone: dialog.onClose,
    });

  return (
    <ChildProfileModal
      {...dialog}
      title={t('textEditProfileInfo')}
      form={form}
      isReady={form.isReady && form.isChanged}
      isSaving={Boolean(running)}
      onSave={save}>
      {!isGuestProfile && <BirthdayField form={form} marksEmpty />}
      <GradeField form={form} />
    </ChildProfileModal>
  );
}
