/*
 * Creates a child in the selected household from what people type, and can pick up a child that an
 * earlier attempt has already created. For this it remembers each name it has sent and compares
 * the members of the household with these names. A match is updated with the current texts instead
 * of being created a second time.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import { useCheckInContext } from '../CheckInContext';
import { isNewProfile } from '../people/isNewProfile';
import { useFamilyWrite } from '../useFamilyWrite';
import { BirthdayField, GradeField, NotesFields } from './ChildFields';
import { type ChildDialogProps, ChildProfileModal } from './ChildProfileModal';
import { useChildForm } from './useChildForm';

/** Adds a child to the household. */
export function CreateChildModal({
  householdName,
  ...dialog
}: ChildDialogProps & { householdName?: string }) {
  const { t } = useTranslation('check-in');
  const { orgKey } = useShellContext().app;
  const { selectedHousehold } = useCheckInContext();
  const { running, write } = useFamilyWrite<'saving'>();
  // The name of the household is only a first suggestion for the last name; people can change it.
  const form = useChildForm({ lastName: householdName, needsBirthday: true });
  const { profile, newProfile, account } = form;
  const household = { id: selectedHousehold?.id ?? '' };

  /** The names that were sent for this child. People may correct the name after a failure. */
  const sentNames = useRef(new Set<string>());

  const save = () =>
    write('saving', {
      send(token) {
        // Noted before the request, because the service may create the child although the answer
        // gets lost. If "Ana Lee" was sent and people then correct it to "Anna Lee", find still
        // recognizes "Ana Lee" and gives that member the new name.
        sentNames.current.add(getFullName(profile));
        return PeopleService.CreateProfile({
          token,
          body: {
            org_key: orgKey,
            household_role: 'child',
            ...profile,
            ...newProfile,
            _embedded: { household, 'end-user': account },
          },
        });
      },
      async find(token) {
        // A cached household could lack the child that was just created.
        const response = await PeopleService.GetHousehold({
          ...household,
          token,
          skipCaching: true,
          includes: ['members'],
        });
        const found = bodyOf(response)?._embedded?.members?.find(
          member => isNewProfile(member) && sentNames.current.has(getFullName(member)),
        );
        if (!found) return undefined;
        // The update can also succeed without an answer. The member then has the corrected name,
        // which the next search must know.
        sentNames.current.add(getFullName(profile));
        // Role, household and account are left out, as the child found is already a member.
        const body = { org_key: orgKey, ...profile, ...newProfile };
        return bodyOf(await PeopleService.UpdateProfile({ token, id: found.id, body }));
      },
      invalidates: ['household'],
      message: t('textProfileAdded', { name: getFullName(profile) }),
      onDone: dialog.onClose,
    });

  return (
    <ChildProfileModal
      {...dialog}
      title={t('textNewChild')}
      form={form}
      isReady={form.isReady}
      isSaving={Boolean(running)}
      onSave={save}>
      <BirthdayField form={form} />
      <GradeField form={form} />
      <NotesFields form={form} />
    </ChildProfileModal>
  );
}
