/*
 * Loads the check-ins of one household at one event and groups them into attendees. The given
 * check-in supplies both ids; if its profile names no household, the query narrows to that person
 * alone.
 */
import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { useShellContext } from '~/kit/ShellContext';
import type { CheckIn } from '~/service/CheckInService';

import { toAttendees } from '../attendance/attendees';
import { loadCheckIns } from '../attendance/loadCheckIns';
import { DEFAULT_APP_KEY } from '../device/kioskSettings';
import { useKioskLoad } from '../useKioskLoad';

/** Who of a child's household is at the event now, in all of its rooms. */
export function useFamilyCheckIns(checkIn: CheckIn) {
  const { appKey } = useShellContext().app;
  const { 'profile-snapshot': profile, event } = checkIn._embedded ?? {};
  const householdId = profile?._embedded?.household?.id;
  const [field, id] = householdId
    ? ['profile-snapshot.household.id', householdId]
    : ['end-user.id', endUserIdOf(checkIn)];
  // The parts after the name come back as the loader's arguments, in the same order. The field is
  // among them, so a household and a person never share a key.
  return useKioskLoad(
    appKey !== DEFAULT_APP_KEY &&
      id &&
      event?.id && ['family-check-ins', appKey, field, id, event.id],
    async (read, appKey, field, id, eventId) => {
      const { filteredCheckIns } = await loadCheckIns(read, [
        ['app_key', appKey],
        [field, id],
        ['event.id', eventId],
      ]);
      return toAttendees(filteredCheckIns);
    },
  );
}
