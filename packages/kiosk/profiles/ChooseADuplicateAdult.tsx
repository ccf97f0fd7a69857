/*
 * Lets people pick one of several possible duplicates and adds that person to the household in
 * use. The choice stays local until they continue; then it goes into the shared check-in state and
 * the dialog for adding opens. Both ways, adding or finding nothing to add, end on the household's
 * page.
 */
import { useState } from 'react';

import { useRouter } from '~/kit/navigation/useRouter';
import type { PeopleProfile } from '~/service/PeopleService';

import { AddToHouseholdModal } from '../adults/AddToHouseholdModal';
import { useCheckInContext } from '../CheckInContext';
import { Routes } from '../navigation/Routes';
import { useReloadOnFocus } from '../useReloadOnFocus';
import { ProfileSelector } from './ProfileSelector';
import { useProfiles } from './useProfiles';

/** The church knows several people with the contact data of a new adult: one of them is added. */
export function ChooseADuplicateAdult() {
  const { duplicateAdultProfileIds, selectedHousehold, setDuplicateAdultProfile } =
    useCheckInContext();
  const profiles = useProfiles(duplicateAdultProfileIds);
  const { push } = useRouter();
  const [selected, select] = useState<PeopleProfile>();
  const [isAdding, setAdding] = useState(false);
  useReloadOnFocus(profiles);

  const openHousehold = () => push(Routes.householdCheckIn);

  function goOn() {
    // Somebody who is already in this household needs no adding, so the dialog is skipped.
    if (selected?._embedded?.household?.id === selectedHousehold?.id) return openHousehold();
    setDuplicateAdultProfile(selected);
    setAdding(true);
  }

  return (
    <>
      <ProfileSelector
        profiles={profiles}
        selectedProfile={selected}
        onProfileSelect={select}
        handleContinue={goOn}
      />
      {isAdding && (
        <AddToHouseholdModal
          isVisible
          onClose={() => {
            // Closing the dialog also drops the choice, so people must select somebody again
            // before they can continue.
            select(undefined);
            setAdding(false);
          }}
          onAdded={openHousehold}
        />
      )}
    </>
  );
}
