/*
 * Asks whether an adult should join the selected household and, on a yes, sends one of two writes:
 * a link that makes the adult a trusted person, or a change of the profile that makes them a
 * parent. The adult, the household and the choice between the two come from the check-in context
 * and have to be set before the dialog opens. Both writes share their message, the data they make
 * stale and the steps at the end.
 */
import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { useShellContext } from '~/kit/ShellContext';
import { PeopleService } from '~/service/PeopleService';

import { useCheckInContext } from '../CheckInContext';
import { PersonRow } from '../children/PersonRow';
import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { KioskModalButton } from '../dialogs/KioskModalButton';
import { createLink, findLink } from '../people/householdLinks';
import { useDescribeContact } from '../people/useDescribeContact';
import { useFamilyWrite } from '../useFamilyWrite';

interface AddToHouseholdModalProps {
  isVisible: boolean;
  onClose(): void;
  /** Called after the person was added. */
  onAdded?(): void;
}

/**
 * Translation keys in pairs, the title first and then the subtitle.
 */
const texts = {
  trusted: ['titleAddTrustedPerson', 'subtitleAddToHousehold'],
  taken: ['titleAlreadyInAHousehold', 'subtitleUnableToAddToHousehold'],
  free: ['titleAddToHousehold', 'subtitleAddToHousehold'],
} as const;

/** Adds an adult whom the church knows already, as a parent or as a trusted person. */
export function AddToHouseholdModal({ onAdded, ...dialog }: AddToHouseholdModalProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const { orgKey } = useShellContext().app;
  const {
    duplicateAdultProfile: profile,
    selectedHousehold,
    handlingTrustedPerson,
    setHandlingTrustedPerson,
  } = useCheckInContext();
  const { running, write } = useFamilyWrite<'adding'>();
  const describeContact = useDescribeContact();
  // Has to stay below the hooks, which React needs in the same order on every render.
  if (!profile || !selectedHousehold) return null;

  // Any household on the profile counts as taken. This matters only for a parent: a trusted person
  // keeps their own household, so that case is chosen first.
  const household = profile._embedded?.household ? 'taken' : 'free';
  const [title, subtitle] = texts[handlingTrustedPerson ? 'trusted' : household];
  const { email, phone } = describeContact(profile);
  const common = {
    message: t('textProfileAdded', { name: getFullName(profile) }),
    invalidates: ['household'],
    // Clears the flag in the shared context first, so that the next adult isn't taken for a
    // trusted person.
    onDone() {
      setHandlingTrustedPerson(false);
      dialog.onClose();
      onAdded?.();
    },
  };

  const link = {
    type: 'trusted_person',
    profileId: profile.id,
    householdId: selectedHousehold.id,
  } as const;
  const addTrustedPerson = () =>
    write('adding', {
      // Sending and finding use the same `link`, so the search is for exactly what was to be
      // created.
      send: token => createLink(link, token),
      find: token => findLink(link, { orgKey, token }),
      ...common,
    });

  // Reached only for an adult without a household, as the dialog for a taken one has just a close
  // button. The names are sent as they are.
  const addParent = () =>
    write('adding', {
      send: token =>
        PeopleService.UpdateProfile({
          token,
          id: profile.id,
          body: {
            org_key: orgKey,
            first_name: profile.first_name,
            last_name: profile.last_name,
            household_role: 'parent',
            _embedded: { household: { id: selectedHousehold.id } },
          },
        }),
      ...common,
    });

  return (
    <KioskModal
      {...dialog}
      width={600}
      title={t(title)}
      subtitle={t(subtitle)}
      footer={
        household === 'taken' && !handlingTrustedPerson ? (
          <KioskModalButton
            small
            secondary
            title={t('common:buttonTitleClose')}
            onPress={dialog.onClose}
            style={{ alignSelf: 'flex-end' }}
          />
        ) : (
          <DialogFooter
            cancelTitle={t('common:buttonTitleNoCancel')}
            title={t('common:buttonTitleYesAdd')}
            isReady={!running}
            isSaving={Boolean(running)}
            onCancel={dialog.onClose}
            onSave={handlingTrustedPerson ? addTrustedPerson : addParent}
          />
        )
      }>
      <PersonRow
        profile={profile}
        subtitle={[email, phone].filter(Boolean).join(' • ')}
        subtitleFontSize={18}
        minHeight={76}
      />
    </KioskModal>
  );
}
