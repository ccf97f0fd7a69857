/*
 * Leads people through the steps of adding somebody, where the open dialog is the only position in
 * the flow and is kept by the caller. Some dialogs merely ask, and the option chosen there names
 * the dialog that follows; the others are the forms in which a person is entered. Each step
 * replaces the one before through setDialog, and closing sets no dialog at all. An adult form that
 * meets a duplicate passes on to the dialog for adding to the household.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { EventSession } from '~/service/EventsService';
import type { PeopleHousehold } from '~/service/PeopleService';

import { AddToHouseholdModal } from '../adults/AddToHouseholdModal';
import { CreateAdultProfileModal } from '../adults/CreateAdultProfileModal';
import { useCheckInContext } from '../CheckInContext';
import { CreateChildModal } from '../children/CreateChildModal';
import { OptionsModal } from '../dialogs/OptionsModal';
import { GuestDialogs } from './GuestDialogs';

/**
 * Texts are translation keys, taken from check-in unless they have a prefix. The next of an option
 * is either another key of this table or the name of a form. For example, the second option of
 * AddAPerson leads to ChildOptions, and the second option there to CreateGuestProfile. The
 * constant type matters, because AddingDialog is derived from these names.
 */
const choices = {
  AddAPerson: {
    title: 'buttonTitleAddPerson',
    row: true,
    options: [
      { title: 'profile:textAdult', next: 'CreateAdultProfile' },
      { title: 'profile:textChild', next: 'ChildOptions' },
    ],
  },
  ChildOptions: {
    title: 'textNewChild',
    row: false,
    options: [
      {
        title: 'textAddToMyHousehold',
        subtitle: 'textPeopleWhoLiveTogether',
        next: 'CreateChildProfile',
      },
      {
        title: 'textAddAsAGuest',
        subtitle: 'textGuestPartOfHousehold',
        next: 'CreateGuestProfile',
      },
    ],
  },
  AdultOptions: {
    title: 'textNewAdult',
    row: false,
    options: [
      {
        title: 'textAddToMyHousehold',
        subtitle: 'textPeopleWhoLiveTogether',
        next: 'CreateAdultProfile',
      },
      {
        title: 'textAddAsATrustedPerson',
        subtitle: 'textTrustedPeoplePartOfHousehold',
        next: 'CreateTrustedPersonProfile',
      },
    ],
  },
} as const;

type Choice = keyof typeof choices;

/** The dialogs with which people are added. One at a time is open. */
export type AddingDialog =
  Choice | (typeof choices)[Choice]['options'][number]['next'] | 'AddToHousehold';

interface AddingPeopleProps {
  dialog?: AddingDialog;
  /**
   * Without an argument, closes whatever is open.
   */
  setDialog(dialog?: AddingDialog): void;
  household: PeopleHousehold;
  sessions: EventSession[];
  /** Gets the session that was chosen for a new guest. */
  onChooseSession(profileId: string, session: EventSession): void;
}

export function AddingPeople({
  dialog,
  setDialog,
  household,
  sessions,
  onChooseSession,
}: AddingPeopleProps) {
  const { t } = useTranslation('check-in');
  const { setDuplicateAdultProfile, setHandlingTrustedPerson } = useCheckInContext();
  const common = { isVisible: true, onClose: () => setDialog() };
  const adult = { ...common, onDuplicateAdult: () => setDialog('AddToHousehold') };

  switch (dialog) {
    case undefined:
      return null;
    case 'CreateChildProfile':
      return <CreateChildModal {...common} householdName={household.name} />;
    case 'CreateGuestProfile':
      return <GuestDialogs {...common} sessions={sessions} onChooseSession={onChooseSession} />;
    case 'CreateAdultProfile':
      return (
        <CreateAdultProfileModal
          {...adult}
          title={t('textNewAdult')}
          householdName={household.name}
        />
      );
    case 'CreateTrustedPersonProfile':
      return (
        <CreateAdultProfileModal {...adult} title={t('textNewTrustedPerson')} isTrustedPerson />
      );
    case 'AddToHousehold':
      return (
        <AddToHouseholdModal
          isVisible
          onClose={() => {
            // The duplicate and the mark for a trusted person live in the check-in context and
            // outlast this dialog, so they have to be cleared along with it.
            setDialog();
            setDuplicateAdultProfile();
            setHandlingTrustedPerson(false);
          }}
        />
      );
    // Only the keys of the table are left here. A new form without a case of its own doesn't
    // compile, since ChoiceDialog accepts nothing else.
    default:
      // The key gives each question a fresh selection. Without it, index 1 chosen in AddAPerson
      // would still be selected in ChildOptions, and the guest option would look chosen already.
      return <ChoiceDialog key={dialog} choice={dialog} setDialog={setDialog} />;
  }
}

function ChoiceDialog(props: { choice: Choice; setDialog(dialog?: AddingDialog): void }) {
  const { t } = useTranslation(['check-in', 'profile']);
  const { title, row, options } = choices[props.choice];
  const [selected, select] = useState<number>();
  return (
    <OptionsModal
      isVisible
      title={t(title)}
      subtitle={t('textChooseAnOptionToContinue')}
      row={row}
      options={options.map(({ next, title, ...option }) => ({
        id: next,
        title: t(title),
        subtitle: 'subtitle' in option ? t(option.subtitle) : undefined,
      }))}
      selectedOption={selected}
      setSelectedOption={select}
      onContinue={index => props.setDialog(options[index].next)}
      onClose={() => props.setDialog()}
    />
  );
}
