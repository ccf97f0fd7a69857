/*
 * Lets a visitor enter an adult and creates the profile, either in the selected household or, for
 * a trusted person, linked to it from outside. Saving checks the form, sends the profile and then
 * goes one of several ways, depending on whether the adult was added or the church knows one or
 * more who match. In the latter case the matches go into the check-in context, where the next
 * dialog or screen picks them up.
 */
import { useTranslation } from 'react-i18next';

import { getFullName, hasFirstName } from '~/checkIn/households';
import { useRouter } from '~/kit/navigation/useRouter';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useShellContext } from '~/kit/ShellContext';
import { type PeopleProfile, PeopleService } from '~/service/PeopleService';
import { hasBody } from '~/service/ServiceResponse';

import { useCheckInContext } from '../CheckInContext';
import { DialogFooter } from '../dialogs/DialogFooter';
import { KioskModal } from '../dialogs/KioskModal';
import { Routes } from '../navigation/Routes';
import { useLinkedProfile } from '../people/useLinkedProfile';
import type { Answer } from '../useExplain';
import { useFamilyWrite } from '../useFamilyWrite';
import { type AddedOrKnown, addedOrKnown } from './addedOrKnown';
import { AdultFields } from './AdultFields';
import { useAdultForm } from './useAdultForm';

interface CreateAdultProfileModalProps {
  title: string;
  isVisible: boolean;
  onClose(): void;
  /** The last name to begin with. */
  householdName?: string;
  /** Adds somebody outside the household, who may check its children in and out. */
  isTrustedPerson?: boolean;
  /** Called when the church knows the person, who isn't in this household. */
  onDuplicateAdult(): void;
}

/** Adds an adult to the household. */
export function CreateAdultProfileModal({
  householdName = '',
  isTrustedPerson = false,
  onDuplicateAdult,
  ...dialog
}: CreateAdultProfileModalProps) {
  const { t } = useTranslation('check-in');
  const { orgKey } = useShellContext().app;
  const { selectedHousehold, ...checkIn } = useCheckInContext();
  const { showSnackbar } = useSnackbarContext();
  const { push } = useRouter();
  const { running, write } = useFamilyWrite<'saving'>();
  const addLinked = useLinkedProfile('trusted_person');
  const form = useAdultForm({ lastName: householdName });

  // Compares ids, so it relies on a household being selected.
  const isMember = ({ _embedded }: PeopleProfile) =>
    _embedded?.household?.id === selectedHousehold?.id;

  // A trusted person's profile is sent without a household, because they stay outside it;
  // `addLinked` takes the place of the plain creation.
  async function add(token: string): Promise<Answer<AddedOrKnown>> {
    const { profile, account } = form;
    const household = isTrustedPerson ? {} : { household: { id: selectedHousehold?.id } };
    const body = {
      org_key: orgKey,
      ...profile,
      household_role: 'parent' as const,
      _embedded: { ...household, 'end-user': account },
    };
    const created = await (isTrustedPerson
      ? addLinked(token, body)
      : PeopleService.CreateProfile({ token, body }));
    // if somebody else of the household has the number, nobody can be added: two people can't share it
    const canBe = (adult: PeopleProfile) =>
      !isMember(adult) || hasFirstName(adult, profile.first_name);
    // Say Ann of this household has the number. She may be the known adult if the form says Ann,
    // but not if it says Ben. Adults outside the household may be whatever their first name.
    return addedOrKnown(created, profile, { orgKey, token }, canBe);
  }

  function goOn(result: AddedOrKnown) {
    if ('added' in result) {
      showSnackbar(t('textProfileAdded', { name: getFullName(form.profile) }));
      return dialog.onClose();
    }
    const { known } = result;
    const [first] = known;
    const isAlone = known.length === 1;
    // The adult is already in this household, so there is nothing left to add or to ask.
    if (isAlone && isMember(first)) return dialog.onClose();

    // Set before either way on, since the question that follows depends on it.
    if (isTrustedPerson) checkIn.setHandlingTrustedPerson(true);
    if (isAlone) {
      checkIn.setDuplicateAdultProfile(first);
      return onDuplicateAdult();
    }
    // With two or more matches the visitor has to choose, so only the ids are handed over. The
    // dialog closes before the new screen opens.
    checkIn.setDuplicateAdultProfileIds(known.map(({ id }) => id));
    dialog.onClose();
    push(Routes.chooseADuplicateAdult);
  }

  function save() {
    // The keyboard's "done" key also ends up here, without passing the button that waits for
    // `isReady`.
    if (!form.check()) return;
    void write('saving', {
      send: add,
      isDone: hasBody,
      invalidates: ['household'],
      onDone: goOn,
    });
  }

  return (
    <KioskModal
      {...dialog}
      width={600}
      smallContent
      enableScroll
      footer={
        <DialogFooter
          isReady={form.isReady && !running}
          isSaving={Boolean(running)}
          onCancel={dialog.onClose}
          onSave={save}
        />
      }>
      <AdultFields form={form} onDone={save} />
    </KioskModal>
  );
}
