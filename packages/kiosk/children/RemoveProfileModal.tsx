/*
 * Asks for confirmation and then takes a person out of the selected household. Members and guests
 * need different requests: a member's own profile is changed, while for a guest only the link to
 * this household is looked up and deleted. Both ways resolve with a service response, so that one
 * write can handle them, and isGone tells it which responses count as done.
 */
import { useTranslation } from 'react-i18next';

import { LoadError } from '~/kit/loading/bodyOf';
import { useShellContext } from '~/kit/ShellContext';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';
import { isGone, type ServiceResponse } from '~/service/ServiceResponse';

import { useCheckInContext } from '../CheckInContext';
import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { findLink } from '../people/householdLinks';
import { useFamilyWrite } from '../useFamilyWrite';
import type { ChildDialogProps } from './ChildProfileModal';
import { PersonRow } from './PersonRow';

interface RemoveProfileModalProps extends ChildDialogProps {
  profile: PeopleProfile;
  isGuestProfile: boolean;
}

/**
 * The response for a guest without a link: nothing is left to delete, so no request is made and
 * isGone judges this one like an answer of the service.
 */
const noLink = { status: 404 };

/** Takes somebody out of the household. The church still knows them. */
export function RemoveProfileModal({
  profile,
  isGuestProfile,
  ...dialog
}: RemoveProfileModalProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const { orgKey } = useShellContext().app;
  const { selectedHousehold } = useCheckInContext();
  const { running, write } = useFamilyWrite<'removing'>();

  // Clears the role and the household in the profile, which itself remains.
  const removeMember = (token: string): Promise<ServiceResponse> =>
    PeopleService.UpdateProfile({
      token,
      id: profile.id,
      body: { org_key: orgKey, household_role: null, _embedded: { household: null } },
    });

  // A guest's profile names the household the child really belongs to. Clearing it as removeMember
  // does would take the child out of that one, so only the relationship is deleted.
  async function removeGuest(token: string): Promise<ServiceResponse> {
    // All three parts are needed: the same child may be linked to other households too, and those
    // links have to stay.
    const link = {
      type: 'guest',
      profileId: profile.id,
      householdId: selectedHousehold?.id ?? '',
    } as const;
    const found = await findLink(link, { orgKey, token }).catch((error: LoadError) => error);
    // A failed search becomes a failed response. It must not look like a missing link, or the
    // guest would seem removed while the link still exists.
    if (found instanceof LoadError) return { ok: false, ...found.failure };
    // another tablet may have removed the guest
    return found ? PeopleService.DeleteHouseholdRelationship({ token, id: found.id }) : noLink;
  }

  const remove = () =>
    write('removing', {
      send: isGuestProfile ? removeGuest : removeMember,
      isDone: isGone,
      invalidates: ['household'],
      message: t('textProfileRemoved', { name: profile.first_name }),
      onDone: dialog.onClose,
    });

  // While the removal runs, the button isn't ready, so a second press can't start another one.
  return (
    <KioskModal
      {...dialog}
      width={600}
      title={t('titleRemove')}
      subtitle={t('textAreYouSureRemoveFromHousehold')}
      footer={
        <DialogFooter
          red
          cancelTitle={t('common:buttonTitleNoCancel')}
          title={t('common:buttonTitleYesRemove')}
          isReady={!running}
          isSaving={Boolean(running)}
          onCancel={dialog.onClose}
          onSave={remove}
        />
      }>
      <PersonRow profile={profile} />
    </KioskModal>
  );
}
