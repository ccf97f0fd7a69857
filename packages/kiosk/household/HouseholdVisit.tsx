/*
 * Runs a household's check-in from the selection to the result. A press on the button or a scanned
 * pass ends in submit, after asking for a contact or a phone number if one is missing. The outcome
 * then decides what is shown: a dialog for full sessions, which can send the same submission
 * again, or the running and finished state, after which the kiosk leaves the page. One dialog
 * state serves the contact, phone and adding dialogs, so opening one replaces another.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { useHouseholdMembers } from '~/checkIn/households';
import { useBackButton } from '~/kit/hooks/useBackButton';
import { KitErrorView } from '~/kit/KitComponents';
import type { Load } from '~/kit/loading/useShownLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import type { PeopleProfile } from '~/service/PeopleService';

import { useCheckInContext } from '../CheckInContext';
import { CenteredStatus } from '../header/CenteredStatus';
import { useKioskContext } from '../KioskContext';
import { Routes } from '../navigation/Routes';
import { type AddingDialog, AddingPeople } from './AddingPeople';
import { AdultsModal } from './Adults';
import { CheckedInSuccessModal } from './CheckedInSuccessModal';
import { CheckInBar } from './CheckInBar';
import { ContactChooser } from './ContactChooser';
import { HouseholdPeople } from './HouseholdPeople';
import { SessionChooser } from './SessionChooser';
import { SessionsFullModal } from './SessionsFullModal';
import { useCheckIn } from './useCheckIn';
import { useChoices } from './useChoices';
import { useContact } from './useContact';
import type { HouseholdData } from './useHousehold';
import { usePass } from './usePass';
import { usePasscode } from './usePasscode';
import { VerifyPhoneNumberModal } from './VerifyPhoneNumberModal';

interface HouseholdVisitProps {
  load: Load<HouseholdData>;
  data: HouseholdData;
}

/** One household on its way through the check-in, from the choice of people to their labels. */
export function HouseholdVisit({ load, data }: HouseholdVisitProps) {
  const { household, sessions } = data;
  const { isRollCall, resetCheckInState } = useCheckInContext();
  const { unlockCode } = useKioskContext();
  const { push } = useRouter();
  const isFocused = useIsFocused();
  const { adults, allProfiles } = useHouseholdMembers(household);
  const [dialog, setDialog] = useState<AddingDialog | 'Adults' | 'Contact' | 'PhoneNumber'>();
  const [choosing, setChoosing] = useState<PeopleProfile>();
  const choices = useChoices(data);
  const contact = useContact(household);
  const { outcome, setOutcome, submit, ...labels } = useCheckIn(data, load.reload);
  const [isFromPass, setFromPass] = useState(false);
  // While the check-in runs, the handler returns true, which in React Native marks a back press as
  // dealt with.
  useBackButton(outcome?.type === 'running', () => true);

  // Selects first and asks for a session afterwards. Closing the chooser without a session takes
  // the selection back, so nobody stays selected without one by that route.
  function toggle(profile: PeopleProfile) {
    if (choices.selected.includes(profile)) return choices.deselect(profile);
    choices.select(profile);
    if (!choices.getSession(profile)) setChoosing(profile);
  }

  // The default is contact.adult from the current render. Callers that have just changed the
  // contact pass the adult themselves, as this closure may still hold the old one.
  const checkIn = (adult = contact.adult) =>
    submit({
      people: choices.selected.flatMap(profile => {
        // Somebody without a session is dropped here instead of being sent without one. The button
        // is disabled in that case anyway.
        const session = choices.getSession(profile);
        return session ? { profile, session } : [];
      }),
      adult,
      isFromPass,
    });

  // Without any adult there is nobody to choose from, so the dialog for adults opens, from which
  // one can be created.
  const askForContact = () => setDialog(adults.length ? 'Contact' : 'Adults');

  // The order matters: the phone number belongs to the contact, so a contact has to be known
  // before it is checked.
  function start() {
    if (!contact.adult) askForContact();
    else if (contact.needsPhone) setDialog('PhoneNumber');
    else void checkIn();
  }

  usePass(pass => {
    // Keeps a selection only if both the person and the session are in the loaded data and the
    // person isn't checked in yet. Selections that don't match are skipped without a message.
    const found = pass.selections.flatMap(selection => {
      const profile = allProfiles.find(other => endUserIdOf(other) === selection['end-user.id']);
      const session = sessions.find(({ id }) => id === selection['session.id']);
      return profile && session && !choices.getCheckIn(profile)
        ? [[profile, session] as const]
        : [];
    });
    // a damaged pass can name somebody twice
    const people = Array.from(new Map(found), ([profile, session]) => ({ profile, session }));
    // The map is keyed by profile, so a person named twice, first with session A and then with B,
    // is kept once with B. These people replace the earlier selection.
    choices.selectOnly(people);
    setFromPass(true);
    // children can have a pass, too, but in an emergency somebody calls an adult
    const adult =
      adults.find(other => endUserIdOf(other) === pass['by-end-user.id']) ??
      adults.find(({ phone }) => phone) ??
      contact.adult;
    // The adult named by the pass comes first, then the first adult with a phone number, then the
    // current contact. The people are submitted directly, since choices still holds the selection
    // of this render.
    if (adult) {
      contact.setAdult(adult);
      void submit({ people, adult, isFromPass: true });
    } else if (people.length) askForContact();
  });

  // Sends what was stored with the outcome, not the current choices, so the override covers the
  // same people and sessions that were refused.
  const override = () =>
    outcome?.type === 'full' && submit({ ...outcome.submission, override: true });
  // Outside roll call the override runs only after the passcode, and it is offered only if the
  // kiosk has an unlock code.
  const askForPasscode = usePasscode(() => void override());
  const reprint = () => labels.reprint(data.checkIns);
  const askToReprint = usePasscode(reprint);

  // Clears the shared check-in state before leaving. Roll call returns to the manager's page,
  // other check-ins to the start.
  function end() {
    resetCheckInState();
    push(isRollCall ? Routes.kioskManager : Routes.checkInStart);
  }

  return (
    <>
      {load.failure && !load.isLoading ? (
        <CenteredStatus>
          <KitErrorView errorCode={load.failure.status} onRetry={load.reload} />
        </CenteredStatus>
      ) : (
        <>
          <HouseholdPeople
            household={household}
            sessions={sessions}
            choices={choices}
            present={data.checkIns.length}
            onSelect={toggle}
            onChooseSession={setChoosing}
            onAddPerson={() => setDialog('AddAPerson')}
            // with the codes on the labels, anybody could pick up the children
            onReprint={labels.canPrint ? (isRollCall ? reprint : askToReprint) : undefined}
          />
          <CheckInBar
            household={household}
            sessions={sessions}
            choices={choices}
            adult={contact.adult}
            isLoading={load.isLoading}
            onOpenAdults={() => setDialog('Adults')}
            onCheckIn={start}
          />
        </>
      )}

      {choosing && (
        <SessionChooser
          profile={choosing}
          sessions={choices.getSessions(choosing)}
          current={choices.getSession(choosing)}
          onChoose={session => {
            choices.chooseSession(choosing.id, session, choosing);
            setChoosing(undefined);
          }}
          onClose={() => {
            // Somebody who already had a session stays selected with it when the chooser is
            // cancelled.
            if (!choices.getSession(choosing)) choices.deselect(choosing);
            setChoosing(undefined);
          }}
        />
      )}
      {dialog === 'Adults' && (
        <AdultsModal
          profiles={adults}
          onClose={() => setDialog(undefined)}
          addAdultAction={() => setDialog('CreateAdultProfile')}
        />
      )}
      {dialog === 'Contact' && (
        <ContactChooser
          adults={adults}
          onChoose={adult => {
            setDialog(undefined);
            contact.setAdult(adult);
            // Goes on with the check-in at once, using the adult from the callback.
            void checkIn(adult);
          }}
          onClose={() => setDialog(undefined)}
        />
      )}
      {dialog === 'PhoneNumber' && contact.adult && (
        <VerifyPhoneNumberModal
          profile={contact.adult}
          onClose={() => setDialog(undefined)}
          onSuccess={phone => {
            setDialog(undefined);
            // The check-in continues with the adult that verify returns, not with the one of this
            // render.
            void checkIn(contact.verify(phone));
          }}
        />
      )}
      {dialog !== 'Adults' && dialog !== 'Contact' && dialog !== 'PhoneNumber' && (
        <AddingPeople
          household={household}
          sessions={sessions}
          dialog={dialog}
          setDialog={setDialog}
          onChooseSession={choices.chooseSession}
        />
      )}
      {outcome?.type === 'full' && isFocused && (
        <SessionsFullModal
          {...outcome}
          profiles={allProfiles}
          sessions={sessions}
          requireOverride={!isRollCall}
          onOverride={isRollCall ? override : unlockCode ? askForPasscode : undefined}
          onClose={() => setOutcome(undefined)}
        />
      )}
      {(outcome?.type === 'running' || outcome?.type === 'done') && (
        <CheckedInSuccessModal
          isLoading={outcome.type === 'running'}
          numLabelsPrinting={outcome.type === 'done' ? outcome.labels : 0}
          reprint={outcome.type === 'done' && outcome.reprint}
          timeToClose={isRollCall ? 1000 : undefined}
          onClose={end}
        />
      )}
    </>
  );
}
