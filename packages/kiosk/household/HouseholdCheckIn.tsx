/*
 * Loads the household for the selected event and decides which step is shown: the loading status,
 * the question about roles, or the visit itself. The visit can't start while a member's role is
 * unknown.
 */
import { checkUnknownHouseholdRoleMembers } from '~/checkIn/households';
import { LoadStatus } from '~/kit/KitComponents';

import { useCheckInContext } from '../CheckInContext';
import { CenteredStatus } from '../header/CenteredStatus';
import { useOnFocus } from '../useOnFocus';
import { useReloadOnFocus } from '../useReloadOnFocus';
import { ConfirmHouseholdInfo } from './ConfirmHouseholdInfo';
import { HouseholdVisit } from './HouseholdVisit';
import { useHousehold } from './useHousehold';

/** The household that checks in. */
export function HouseholdCheckIn() {
  const { event, selectedHousehold, setHandlingTrustedPerson } = useCheckInContext();
  const load = useHousehold(selectedHousehold?.id, event?.id);
  useReloadOnFocus(load);
  useOnFocus(() => setHandlingTrustedPerson(false));

  if (load.status !== 'ready') {
    return (
      <CenteredStatus>
        <LoadStatus load={load} />
      </CenteredStatus>
    );
  }
  const { household, eventId } = load.data;
  if (checkUnknownHouseholdRoleMembers(household._embedded?.members))
    return <ConfirmHouseholdInfo household={household} />;
  // Another household or event gives a new key, so dialogs and choices held in the visit's state
  // start afresh. A reload of the same pair keeps them.
  return <HouseholdVisit key={`${household.id} ${eventId}`} load={load} data={load.data} />;
}
