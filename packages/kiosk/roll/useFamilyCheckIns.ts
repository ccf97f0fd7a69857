import { useShellContext } from '~/kit/ShellContext';
import type { CheckIn } from '~/service/CheckInService';

import { loadCheckIns } from '../attendance/loadCheckIns';
import { DEFAULT_APP_KEY } from '../device/kioskSettings';
import { useKioskLoad } from '../useKioskLoad';

/** Who of a child's household is at the event now, in all of its rooms. */
export function useFamilyCheckIns({ _embedded }: CheckIn) {
  const { appKey } = useShellContext().app;
  const householdId = _embedded?.['profile-snapshot']?._embedded?.household?.id;
  const eventId = _embedded?.event?.id;
  return useKioskLoad(
    appKey !== DEFAULT_APP_KEY &&
      householdId &&
      eventId && ['family-check-ins', appKey, householdId, eventId],
    async (read, appKey, householdId, eventId) => {
      const { filteredCheckIns } = await loadCheckIns(read, [
        ['app_key', appKey],
        ['profile-snapshot.household.id', householdId],
        ['event.id', eventId],
      ]);
      return filteredCheckIns;
    },
  );
}
